namespace Yorunami.Client;

/// <summary>Where a unit record comes from, which decides how screens treat it.</summary>
public static class UnitOrigin
{
    public const int Own = 1;

    /// <summary>Another player's: a friend's or a PVP participant's.</summary>
    public const int Friend = 2;

    public const int ArenaOpponent = 3;
    public const int Display = 4;

    /// <summary>What a unit would become by evolving or awakening.</summary>
    public const int Preview = 5;

    public const int ArenaRanking = 6;
}
