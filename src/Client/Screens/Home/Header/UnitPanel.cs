/*
 * SetData is the way in: it stores the unit, fills the texts, icons and stars, and ends with the
 * skills. These take two passes, first the skill data of each slot and then its waiting time,
 * after which empty slots are hidden. The two disc slots are optional, so code that walks the
 * slots has to allow for null.
 */
namespace Yorunami.Client;

/// <summary>Shows the main unit's name, level, stars and skills, at its feet on the home screen.</summary>
public sealed class UnitPanel : Component
{
    [Wired] public Text NameTxt = null!, LevelText = null!;
    [Wired] public GameImage RaceImg = null!, TypeImg = null!;
    [Wired] public ElementIcon element = null!;

    /// <summary>The rows of stars for a unit that isn't evolved, and for an evolved one.</summary>
    [Wired] public SceneObject StarCont_PT = null!, StarCont_JH = null!;

    [Wired] public SkillItem SkillItemA = null!, SkillItemB = null!, SkillItemC = null!;
    public SkillItem? DiscSkill01, DiscSkill02;

    public UserUnitData? data { get; private set; }

    private IEnumerable<SkillItem> SkillItems =>
        new[] { SkillItemA, SkillItemB, SkillItemC, DiscSkill01, DiscSkill02 }.OfType<SkillItem>();

    public void SetData(UserUnitData? value)
    {
        // Null is stored too, but the panel then keeps showing the previous unit.
        data = value;
        if (value is not { } unit) return;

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
        // Index restarts at 0 for each row, so a star level of 3 lights the stars 0, 1 and 2 in
        // both. SetData decides which row is visible.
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
        // Zip below stops at the shorter side, so without this a unit with fewer discs would keep
        // the previous unit's disc skill.
        ClearAllSkill();
        SkillItemA.SetData(unit.mUnitData?.skillA);
        SkillItemB.SetData(unit.mUnitData?.skillB);
        SkillItemC.SetData(unit.mUnitData?.skillC);
        if (DiscSkill01 is not null && DiscSkill02 is not null)
        {
            var ofDiscs = DataManage.GetInstance().GetUnitDisc(unit.unitId).Select(disc => disc.skill).OfType<MSkillData>();
            foreach (var (item, skill) in new[] { DiscSkill01, DiscSkill02 }.Zip(ofDiscs)) item.SetData(skill);
        }

        initSkillCD(unit);
        foreach (var item in SkillItems) item.Owner.SetActive(!item.IsNullData());
    }

    private void initSkillCD(UserUnitData unit)
    {
        var skills = unit.skills.Select((skill, index) => new SkillData(skill, index, unit.elementalType)).ToList();
        // This has to come before the slots read maxCDTime.
        DiscLogic.StrengthenSkills(unit, skills);

        // Skill A is the last of the list.
        if (skills.Count > 2)
        {
            // With the skills s0, s1 and s2, s2 goes to A and is removed, which leaves s0 for B
            // and s1 for C.
            Show(SkillItemA, skills[^1]);
            skills.RemoveAt(skills.Count - 1);
        }

        // A missing disc slot stays in the array as null, so the skills after it keep their
        // places.
        SkillItem?[] itemsInOrder = [SkillItemB, SkillItemC, DiscSkill01, DiscSkill02];
        foreach (var (item, skill) in itemsInOrder.Zip(skills)) Show(item, skill);

        // Outside a battle no skill cools down, so the whole waiting time is shown.
        static void Show(SkillItem? item, SkillData skill) => item?.SetSkillCD(now: skill.maxCDTime, max: skill.maxCDTime);
    }
}
