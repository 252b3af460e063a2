namespace Yorunami.Client;

/// <summary>A fighter of the opposing side: an enemy of a quest, a raid boss or an opponent's unit.</summary>
public sealed class MonsterLogic : UnitLogic
{
    private static readonly PerHost<int> NextIndex = new();

    public MonsterLogic(UserUnitData heroEntity) : base(heroEntity)
    {
        index = NextIndex.Value++;
        unitUIName = $"Monster_{index}";
    }

    public override bool IsFriendSide => false;

    public override void Clear() => NextIndex.Value = 0;

    // Unlike GetSkill, this also accepts a passive skill.
    public override void SelectSkill(int position) =>
        currentSkill = UnitSkillList().ElementAtOrDefault(position) is { } skill ? new ActiveSkillLogic(this, skill) : null;

    public override void ShowSkills(bool forced)
    {
    }

    public override void SetBespeak(SkillData skillData, bool isBespeak)
    {
    }
}
