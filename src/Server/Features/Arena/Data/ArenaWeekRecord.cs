namespace Yorunami.Server;

/// <summary>A player's arena fights of one week, and the rewards that were mailed for them.</summary>
[Stored("ArenaWeek"), Lasts(Period.ArenaWeek)]
internal sealed class ArenaWeekRecord
{
    public int Wins { get; set; }
    public int Defeats { get; set; }
    public List<Gift> Mailed { get; init; } = [];
}
