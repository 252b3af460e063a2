/*
 * Spreads one unit over the parts of the page: Show fills the level, the stats, the turntable and
 * the skill bar, then showItemIcon adds the icons and, if the unit can evolve, its next form.
 */
namespace Yorunami.Client;

/// <summary>The page of one unit in the encyclopedia.</summary>
public sealed class UnitIndexPage : Component
{
    [Wired] public UnitItem unitItem = null!, nextUnitItem = null!;
    [Wired] public Text maxLvValue = null!, nextNameTxt = null!;
    [Wired] public UnitAttributeShowList stats = null!;
    [Wired] public UnitTurntable turntable = null!;
    [Wired] public UnitAttributeSkillBar skillBar = null!;
    [Wired] public SceneObject nextGo = null!, neverHeld = null!;

    /// <summary>
    /// The heights of the skill bar: the first while the next form is shown, the second when no
    /// form follows.
    /// </summary>
    public float skillsHeight, skillsHeightOfLastForm;

    public void Show(UserUnitData unit)
    {
        // The encyclopedia shows every unit at its top level.
        maxLvValue.Value = $"{unit.lv}";
        neverHeld.SetActive(!DataManage.GetInstance().HasHeld(unit.mUnitData));
        stats.SetData(unit);
        turntable.Show(unit);
        skillBar.SetUnitDataByIndexPanel(unit);
        showItemIcon(unit);
    }

    private void showItemIcon(UserUnitData unit)
    {
        // 0 means that no form follows. A unit without master data is treated the same way.
        var evolvedId = unit.mUnitData?.mUnitIdAfterEvolution ?? 0;
        unitItem.SetUnitData(unit);
        nextGo.SetActive(evolvedId != 0);
        skillBar.Transform.Height = evolvedId != 0 ? skillsHeight : skillsHeightOfLastForm;
        if (evolvedId == 0) return;

        var next = UserUnitData.Preview(evolvedId);
        next.isEvolution = true; // Gives the icon the stars of an evolved unit.
        nextUnitItem.SetUnitData(next);
        nextNameTxt.Value = next.name;
    }
}
