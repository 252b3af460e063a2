namespace Yorunami.Client;

/// <summary>Shows the drawn unit's skills and stats, and into which forms it can be developed.</summary>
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
        // This computes the skills and stats that are shown below.
        unit.UIRefreshDiscUnit();
        UIIconFactory.GetUnitIcon(unit.mUnitId, headIcon);
        levelTxt.Value = $"Lv {unit.lv} / {unit.maxLevel}";
        skills.SetUnitData(unit);
        stats.SetData(unit);
        turntable.ShowForm(unit.mUnitId);

        // Each star opens a slot for a disc, until the whole ring is open.
        slotsTxt.Value = LanguageManager.Get("gachaOpenSlots", Math.Min(unit.starLevel, DiscRules.RingSlots));

        var forms = FormsAfter(unit.mUnitData);
        future.SetActive(forms.Count > 0);

        // If only one form follows, both stands show it.
        nextForm.Show(forms.FirstOrDefault()?.structureData);
        lastForm.Show(forms.LastOrDefault()?.structureData);
    }

    private static List<MUnit> FormsAfter(MUnit? form)
    {
        List<MUnit> forms = [];
        while (form is not null)
        {
            // A form either evolves or awakens. The id for the other way is 0 or less.
            var nextId = Math.Max(form.mUnitIdAfterEvolution, form.mUnitIdAfterAwake);
            form = nextId > 0 ? MasterDataManage.GetMasterData<MUnit>(nextId) : null;
            if (form is not null) forms.Add(form);
        }

        return forms;
    }
}
