namespace Yorunami.Client;

/// <summary>The unit of the time for which a buff lasts: milliseconds or turns.</summary>
public enum EExecuteType
{
    TIME = 1,
    TURN = 2,
}
