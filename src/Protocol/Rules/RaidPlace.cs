namespace Yorunami.Protocol;

public static class RaidPlace
{
    /// <summary>The place of a guild that has no points yet.</summary>
    public const int None = 9999;
}
