namespace Yorunami.Protocol;

/// <summary>The "battleResult" with which a client reports an arena fight.</summary>
public static class ArenaVerdict
{
    public const int Won = 1, Lost = 2, TimedOut = 3;
}
