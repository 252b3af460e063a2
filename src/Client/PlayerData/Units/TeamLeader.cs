namespace Yorunami.Client;

/// <summary>Who leads a team, on every screen and in every battle.</summary>
public static class TeamLeader
{
    /// <summary>The first unit, whoever it belongs to and however many places before it are empty.</summary>
    public static UserUnitData? Of(IEnumerable<UserUnitData?> places) => places.FirstOrDefault(unit => unit is not null);
}
