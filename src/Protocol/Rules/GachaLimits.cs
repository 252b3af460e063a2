namespace Yorunami.Protocol;

public static class GachaLimits
{
    /// <summary>How many units a draw in series brings. The unit box must have room for all of them.</summary>
    public const int SeriesLength = 10;
}
