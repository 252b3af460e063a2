namespace Yorunami.Protocol;

/// <summary>A guild's place in the raid's ranking.</summary>
public static class RaidPlace
{
    /// <summary>The place of a guild that has no points yet.</summary>
    public const int None = 9999;
}
