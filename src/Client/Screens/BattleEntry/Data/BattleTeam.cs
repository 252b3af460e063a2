namespace Yorunami.Client;

/// <summary>The team with which the player starts a battle from the standby screen.</summary>
/// <param name="Units">The units in the order of their slots. One of them may be lent by a friend.</param>
/// <param name="UnionSkills">The chosen union skills, one for each slot. An empty slot is null.</param>
public sealed record BattleTeam(List<UserUnitData> Units, List<UnionSkillData?> UnionSkills)
{
    public string? FriendId => Units.Find(IsLent)?.playerId.ToString();

    public string OwnUnitIds => string.Join(',', Units.Where(unit => !IsLent(unit)).Select(unit => unit.unitId));

    private static bool IsLent(UserUnitData unit) => unit.listType == UnitOrigin.Friend;
}
