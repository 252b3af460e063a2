namespace Yorunami.Server;

/// <summary>A player's fights of one week, and what its end has mailed for them.</summary>
[Stored("ArenaWeek"), Lasts(Period.ArenaWeek)]
internal sealed class ArenaWeekRecord
{
    public int Wins { get; set; }
    public int Defeats { get; set; }
    public List<Gift> Mailed { get; init; } = [];
}
