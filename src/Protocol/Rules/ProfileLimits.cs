/*
 * Caps the lengths of a profile's name and motto.
 */
namespace Yorunami.Protocol;

public static class ProfileLimits
{
    public const int LongestName = 10;
    public const int LongestMotto = 30;
}
