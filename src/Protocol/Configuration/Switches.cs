namespace Yorunami.Protocol;

/// <summary>Parts of the client that stay shut unless the service configuration opens them.</summary>
public sealed record Switches
{
    /// <summary>Whether the home screen has the arena's banner, which opens the choice of battle modes.</summary>
    public bool IsOpenArena { get; init; }

    /// <summary>Whether the shop where medals are exchanged is open.</summary>
    public bool IsOpenPYJY { get; init; }

    /// <summary>Whether the friend screen has its tab for invitations.</summary>
    public bool IsOpenFriend { get; init; }

    /// <summary>Whether the settings offer to link the account to a social network.</summary>
    public bool IsOpenSns { get; init; }
}
