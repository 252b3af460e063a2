namespace Yorunami.Server;

/// <summary>
/// One key of the update block, the part of a reply that brings changed state. A section is sent at login, and when a request
/// asks for it. The methods below add other occasions.
/// </summary>
internal sealed class Section(string key, Func<Player, JsonNode?> write)
{
    public string Key => key;

    /// <summary>Writes the key's value. It must not change the player, whose document has been stored already.</summary>
    public Func<Player, JsonNode?> Write => write;

    public List<string> WatchedParts { get; } = [];
    public List<Period> Periods { get; } = [];

    public bool IsSentAtLogin { get; private set; } = true;

    /// <summary>
    /// Whether the section is sent at once when somebody else than the player has changed it. Other sections wait for the
    /// player's next reply.
    /// </summary>
    public bool IsSentAtOnce { get; private set; }

    /// <summary>
    /// Has the section sent whenever a feature's state in the player's document has changed. If that state begins anew with each
    /// day or other period, the section is also sent then.
    /// </summary>
    public Section WhenChanged<TState>()
    {
        if (LastsAttribute.PeriodOf<TState>() is { } period) Each(period);
        return WhenChanged(StoredAttribute.KeyOf<TState>());
    }

    public Section WhenChanged(string part)
    {
        WatchedParts.Add(part);
        return this;
    }

    /// <summary>Has the section sent whenever a new period begins, because its value is computed from the clock.</summary>
    public Section Each(Period period)
    {
        Periods.Add(period);
        return this;
    }

    public Section SentAtOnce()
    {
        IsSentAtOnce = true;
        return this;
    }

    public Section NotAtLogin()
    {
        IsSentAtLogin = false;
        return this;
    }
}
