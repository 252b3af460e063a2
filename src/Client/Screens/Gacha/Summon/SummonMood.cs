namespace Yorunami.Client;

/// <summary>
/// The mood of the summon, which sets its colours. It begins blue, gets golden with the fourth star, and rose or all colours with
/// the fifth.
/// </summary>
public enum SummonMood
{
    Blue,
    Gold,
    Rose,
    Rainbow,
}
