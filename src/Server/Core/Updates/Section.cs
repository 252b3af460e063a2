namespace Yorunami.Server;

/// <summary>
/// One key of the update block. It is sent at login, when a part that it watches has changed, when a period that it tells of
/// has turned, and when asked for.
/// </summary>
internal sealed class Section(string key, Func<Player, JsonNode?> write)
{
    public string Key => key;

    /// <summary>Only reads: the document is stored by then.</summary>
    public Func<Player, JsonNode?> Write => write;

    public List<string> WatchedParts { get; } = [];

    public List<Period> Periods { get; } = [];

    public bool IsSentAtLogin { get; private set; } = true;

    public bool IsLive { get; private set; }

    /// <summary>Watches a feature's state in the player's document, and the turns of a period that it lasts.</summary>
    public Section When<TState>()
    {
        if (LastsAttribute.PeriodOf<TState>() is { } period) Each(period);
        return When(StoredAttribute.KeyOf<TState>());
    }

    /// <param name="part">The name of a property of <see cref="Player"/>.</param>
    public Section When(string part)
    {
        WatchedParts.Add(part);
        return this;
    }

    /// <summary>For what is reckoned from the clock.</summary>
    public Section Each(Period period)
    {
        Periods.Add(period);
        return this;
    }

    /// <summary>What others change in it reaches the client at once.</summary>
    public Section Live()
    {
        IsLive = true;
        return this;
    }

    public Section NotAtLogin()
    {
        IsSentAtLogin = false;
        return this;
    }
}
