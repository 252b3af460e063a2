/*
 * Fills in the shared team page logic for three unit slots and three union slots, shows the
 * leader's skill, and empties the union slots that need a unit when that unit leaves.
 */
namespace Yorunami.Client;

/// <summary>A small team page: a leader and two members, and three union slots that take any skill.</summary>
public sealed class UnitGroupItem : TeamPage
{
    [Wired] public UnitItem leaderItem = null!, teamUnit01 = null!, teamUnit02 = null!;
    [Wired] public UnitCombinedSkillItem skill00 = null!, skill01 = null!, skill02 = null!;
    [Wired] public Text leaderNameTxt = null!, leaderDesTxt = null!;
    [Wired] public ElementIcon leaderElement = null!;
    public Text? nameText, rankText;

    public override IReadOnlyList<UnitItem> UnitSlots => [leaderItem, teamUnit01, teamUnit02];
    public override IReadOnlyList<UnitCombinedSkillItem> SkillSlots => [skill00, skill01, skill02];

    /// <summary>
    /// With a null unit, or a leader without a skill, the name becomes empty and the element falls
    /// back to 0, so nothing of the former leader lingers there.
    /// </summary>
    public override void ShowLeaderSkill(UserUnitData? unit)
    {
        var skill = unit?.mUnitData?.LeaderSkill;
        leaderNameTxt.Value = skill?.name ?? "";
        leaderDesTxt.Value = SkillCaption.SummaryOf(skill);
        leaderElement.Show((EElementalType)(skill?.mElementalId ?? 0));
    }

    public override void ClearUnitOfId(int unitId)
    {
        base.ClearUnitOfId(unitId);
        foreach (var slot in SkillSlots) slot.ClearDataofUnitId(unitId);
    }

    protected override void OnStarted()
    {
        nameText?.Value = DataManage.Player.name;
        rankText?.Value = $"Rank:{DataManage.Player.rank}";
        base.OnStarted();
    }

    /// <summary>
    /// Takes the first empty slot in order: if skill00 is taken and skill01 is empty, skill01. If
    /// all three are taken the result is null, and SetSkillData then changes nothing.
    /// </summary>
    protected override UnitCombinedSkillItem? SlotFor(UnionSkillData skill) => SkillSlots.FirstOrDefault(slot => slot.isNullData);
}
