namespace Yorunami.Client;

/// <summary>In what a buff counts how long it lasts: milliseconds or turns.</summary>
public enum EExecuteType
{
    TIME = 1,
    TURN = 2,
}
