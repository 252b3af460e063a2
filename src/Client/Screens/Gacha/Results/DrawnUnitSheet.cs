namespace Yorunami.Client;

/// <summary>What the drawn unit can do, and what it can become.</summary>
public sealed class DrawnUnitSheet : Component
{
    [Wired] public GameImage headIcon = null!;
    [Wired] public Text levelTxt = null!, slotsTxt = null!;
    [Wired] public UnitAttributeSkillBar skills = null!;
    [Wired] public UnitAttributeShowList stats = null!;
    [Wired] public UnitTurntable turntable = null!;
    [Wired] public SceneObject future = null!;
    [Wired] public FigureStand nextForm = null!, lastForm = null!;

    public void Show(UserUnitData unit)
    {
        unit.UIRefreshDiscUnit();
        UIIconFactory.GetUnitIcon(unit.mUnitId, headIcon);
        levelTxt.Value = $"Lv {unit.lv} / {unit.maxLevel}";
        skills.SetUnitData(unit);
        stats.SetData(unit);
        turntable.ShowForm(unit.mUnitId);
        slotsTxt.Value = LanguageManager.Get("gachaOpenSlots", Math.Min(unit.starLevel, GachaProbabilityPanel.MostStars));

        var forms = FormsAfter(unit.mUnitData).ToList();
        future.SetActive(forms.Count > 0);
        nextForm.Show(forms.FirstOrDefault()?.structureData);
        lastForm.Show(forms.LastOrDefault()?.structureData);
    }

    private static IEnumerable<MUnit> FormsAfter(MUnit? form)
    {
        while (form is not null && Math.Max(form.mUnitIdAfterEvolution, form.mUnitIdAfterAwake) is > 0 and var next)
            if ((form = MasterDataManage.GetMasterData<MUnit>(next)) is not null) yield return form;
    }
}
