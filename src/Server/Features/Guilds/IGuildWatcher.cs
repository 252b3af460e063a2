namespace Yorunami.Server;

/// <summary>A feature that follows what happens to guilds. Its methods are called in the transaction of the change.</summary>
internal interface IGuildWatcher
{
    /// <summary>Called when a guild has been founded, after <see cref="OnJoined"/> for its founder.</summary>
    void OnFounded(Guild guild) { }

    void OnApplied(Guild guild, int playerId) { }

    /// <summary>Called when somebody no longer waits for a guild's answer, for whatever reason.</summary>
    void OnApplicationEnded(Guild guild) { }

    void OnJoined(Guild guild, int playerId) { }

    /// <summary>Called when a guild has a new master.</summary>
    void OnAppointed(Guild guild) { }

    /// <summary>Called when a member has left, was expelled, or has lost the whole guild.</summary>
    void OnLeft(Guild guild, int playerId) { }

    /// <summary>Called when a guild and its rows are gone, after <see cref="OnLeft"/> for each member.</summary>
    void OnDisbanded(Guild guild) { }
}
