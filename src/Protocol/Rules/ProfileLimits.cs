namespace Yorunami.Protocol;

/// <summary>How long the texts may be that players write about themselves.</summary>
public static class ProfileLimits
{
    public const int LongestName = 10;
    public const int LongestMotto = 30;
}
