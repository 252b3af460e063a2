namespace Yorunami.Server;

/// <summary>A player's matches of two against two.</summary>
[Stored("Pvp")]
internal sealed class PvpRecord
{
    public int WinPoints { get; set; }

    public MatchCounts Ever { get; set; } = new();

    /// <summary>The arena's week of which <see cref="ForCamp"/> tells.</summary>
    public long Week { get; set; }

    public MatchCounts ForCamp { get; set; } = new();

    /// <summary>The game day of the last match that paid medals, and how many did on that day.</summary>
    public long PaidDay { get; set; }

    public int PaidOnDay { get; set; }

    /// <summary>The camp fought for, by week, until that week's reward is paid.</summary>
    public Dictionary<long, Camp> UnpaidWeeks { get; init; } = [];

    /// <summary>Of the last week that was paid.</summary>
    public CampsResult? LastResult { get; set; }
}
