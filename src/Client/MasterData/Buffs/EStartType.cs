namespace Yorunami.Client;

/// <summary>In what a buff counts the wait before it begins: milliseconds or turns.</summary>
public enum EStartType
{
    UNKNOWN = 0,
    TIME = 1,
    TURN = 2,
}
