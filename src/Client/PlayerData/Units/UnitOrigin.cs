namespace Yorunami.Client;

/// <summary>The values of <see cref="UserUnitData.listType"/>: whose unit it is, or why it is shown.</summary>
public static class UnitOrigin
{
    public const int Own = 1;

    /// <summary>A unit of a friend, or of another player in a live match.</summary>
    public const int Friend = 2;

    public const int ArenaOpponent = 3;

    /// <summary>A unit of another player that is only looked at, for example in their profile.</summary>
    public const int Display = 4;

    /// <summary>A unit as it would be after evolving, awakening or growing.</summary>
    public const int Preview = 5;

    public const int ArenaRanking = 6;
}
