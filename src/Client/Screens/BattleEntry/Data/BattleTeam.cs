namespace Yorunami.Client;

/// <summary>Who sets out from the standby screen.</summary>
/// <param name="Units">In slot order, the unit that a friend lends included.</param>
/// <param name="UnionSkills">One for each slot; an empty slot is none.</param>
public sealed record BattleTeam(List<UserUnitData> Units, List<UnionSkillData?> UnionSkills)
{
    public string? FriendId => Units.Find(IsLent) is { } unit ? $"{unit.playerId}" : null;

    /// <summary>The ids of the player's own units, joined by commas.</summary>
    public string OwnUnitIds => string.Join(',', Units.Where(unit => !IsLent(unit)).Select(unit => unit.unitId));

    private static bool IsLent(UserUnitData unit) => unit.listType == UnitOrigin.Friend;
}
