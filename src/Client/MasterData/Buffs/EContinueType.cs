namespace Yorunami.Client;

/// <summary>The unit of the time between two actions of a buff: milliseconds or turns.</summary>
public enum EContinueType
{
    TIME = 1,
    TURN = 2,
}
