namespace Yorunami.Client;

public static class TeamLeader
{
    /// <summary>The first unit of a team, or null if all places are empty. It may be the unit of a friend.</summary>
    public static UserUnitData? Of(IEnumerable<UserUnitData?> places) => places.FirstOrDefault(unit => unit is not null);
}
