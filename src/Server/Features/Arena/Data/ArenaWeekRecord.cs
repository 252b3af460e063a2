/*
 * Keeps a player's arena wins, defeats and mailed gifts for one week.
 */
namespace Yorunami.Server;

[Stored("ArenaWeek"), Lasts(Period.ArenaWeek)]
internal sealed class ArenaWeekRecord
{
    public int Wins { get; set; }
    public int Defeats { get; set; }
    public List<Gift> Mailed { get; init; } = [];
}
