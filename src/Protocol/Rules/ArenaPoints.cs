namespace Yorunami.Protocol;

/// <summary>What a fight in the arena counts; the log of past fights knows by it how each went.</summary>
public static class ArenaPoints
{
    public const int OfAWin = 100, OfADefeat = 10;
}
