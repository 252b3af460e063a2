namespace Yorunami.Client;

/// <summary>The plate at the main unit's feet, and its skills.</summary>
public sealed class UnitPanel : Component
{
    [Wired] public Text NameTxt = null!, LevelText = null!;
    [Wired] public GameImage RaceImg = null!, TypeImg = null!;
    [Wired] public ElementIcon element = null!;

    /// <summary>The stars of a unit, and of one that counts as evolved.</summary>
    [Wired] public SceneObject StarCont_PT = null!, StarCont_JH = null!;

    [Wired] public SkillItem SkillItemA = null!, SkillItemB = null!, SkillItemC = null!;
    public SkillItem? DiscSkill01, DiscSkill02;

    public UserUnitData? data { get; private set; }

    private IEnumerable<SkillItem> SkillItems =>
        new[] { SkillItemA, SkillItemB, SkillItemC, DiscSkill01, DiscSkill02 }.OfType<SkillItem>();

    public void SetData(UserUnitData? value)
    {
        if ((data = value) is not { } unit) return;
        StarCont_PT.SetActive(!unit.isEvolution);
        StarCont_JH.SetActive(unit.isEvolution);
        SetLevel(unit.lv);
        SetStarLevel(unit.starLevel);
        NameTxt.Value = unit.name;
        element.Show(unit.elementalType);
        RefreshRaceIcon(unit);
        RefreshTypeIcon(unit);
        RefreshSkill(unit);
    }

    public void SetLevel(int level) => LevelText.Value = $"{level}";

    public void SetStarLevel(int starLevel)
    {
        foreach (var (index, star) in StarCont_PT.Children.Index().Concat(StarCont_JH.Children.Index()))
            star.SetActive(index < starLevel);
    }

    public void ClearAllSkill()
    {
        foreach (var item in SkillItems) item.ClearAll();
    }

    private void RefreshRaceIcon(UserUnitData unit) => UIIconFactory.GetUnitPhyleIconOfRace(unit.mUnitId, RaceImg);

    private void RefreshTypeIcon(UserUnitData unit) => UIIconFactory.GetUnitTypeIconOfType(unit.mUnitId, TypeImg);

    private void RefreshSkill(UserUnitData unit)
    {
        ClearAllSkill();
        SkillItemA.SetData(unit.mUnitData?.skillA);
        SkillItemB.SetData(unit.mUnitData?.skillB);
        SkillItemC.SetData(unit.mUnitData?.skillC);
        if (DiscSkill01 is not null && DiscSkill02 is not null)
        {
            var taught = DataManage.GetInstance().GetUnitDisc(unit.unitId).Select(disc => disc.skill).OfType<MSkillData>();
            foreach (var (item, skill) in new[] { DiscSkill01, DiscSkill02 }.Zip(taught)) item.SetData(skill);
        }

        initSkillCD(unit);
        foreach (var item in SkillItems) item.Owner.SetActive(!item.IsNullData());
    }

    // A unit's list runs: its two own skills, those of its discs, its leader skill.
    private void initSkillCD(UserUnitData unit)
    {
        var skills = unit.skills.Select((skill, index) => new SkillData(skill, index, unit.elementalType)).ToList();
        DiscLogic.StrengthenSkills(unit, skills);
        (SkillItem? Item, int Entry, int Needed)[] places =
            [(SkillItemB, 0, 1), (SkillItemC, 1, 2), (SkillItemA, skills.Count - 1, 3), (DiscSkill01, 2, 4), (DiscSkill02, 3, 5)];
        foreach (var (item, entry, _) in places.Where(place => skills.Count >= place.Needed))
            item?.SetSkillCD(skills[entry].maxCDTime, skills[entry].maxCDTime);
    }
}
