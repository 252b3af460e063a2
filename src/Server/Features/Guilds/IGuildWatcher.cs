namespace Yorunami.Server;

/// <summary>A feature that follows what happens to guilds. It is told in the transaction of the change.</summary>
internal interface IGuildWatcher
{
    /// <summary>Its founder's joining has been told before.</summary>
    void OnFounded(Guild guild) { }

    /// <summary>The application waits for the master.</summary>
    void OnApplied(Guild guild, int playerId) { }

    /// <summary>Somebody who had applied to it waits no more: answered, withdrawn, or gone to another.</summary>
    void OnApplicationEnded(Guild guild) { }

    void OnJoined(Guild guild, int playerId) { }

    /// <summary>The guild has a new master.</summary>
    void OnAppointed(Guild guild) { }

    /// <summary>Withdrawn, expelled, or gone with the whole guild.</summary>
    void OnLeft(Guild guild, int playerId) { }

    /// <summary>Its rows are gone, and each member's leaving has been told.</summary>
    void OnDisbanded(Guild guild) { }
}
