namespace Yorunami.Protocol;

/// <summary>What both ends know of the gachas.</summary>
public static class GachaLimits
{
    /// <summary>The units of a draw in series. It needs room for all of them.</summary>
    public const int SeriesLength = 10;
}
