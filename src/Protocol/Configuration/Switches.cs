namespace Yorunami.Protocol;

/// <summary>Parts of the client that stay shut unless the service configuration opens them.</summary>
public sealed record Switches
{
    /// <summary>Battle mode from home, by the arena's banner.</summary>
    public bool IsOpenArena { get; init; }

    /// <summary>The exchange for medals.</summary>
    public bool IsOpenPYJY { get; init; }

    /// <summary>The friend screen's tab of invitations.</summary>
    public bool IsOpenFriend { get; init; }

    /// <summary>The settings' way to link a social network.</summary>
    public bool IsOpenSns { get; init; }
}
