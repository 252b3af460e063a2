namespace Yorunami.Client;

/// <summary>The unit of the time before a buff begins: milliseconds or turns.</summary>
public enum EStartType
{
    UNKNOWN = 0,
    TIME = 1,
    TURN = 2,
}
