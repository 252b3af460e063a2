namespace Yorunami.Protocol;

/// <summary>The points for a fight in the arena. The log of past fights stores only these, and tells by them who won.</summary>
public static class ArenaPoints
{
    public const int OfAWin = 100, OfADefeat = 10;
}
