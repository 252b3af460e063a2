namespace Yorunami.Client;

/// <summary>In what a buff counts the interval between its actions: milliseconds or turns.</summary>
public enum EContinueType
{
    TIME = 1,
    TURN = 2,
}
