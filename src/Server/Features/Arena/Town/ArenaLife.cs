namespace Yorunami.Server;

internal sealed class ArenaLife(Agenda agenda, ArenaRanking ranking, City city, GameClock clock) : Feature, ITownLife
{
    private const int LevelsPerExtraFight = 30;

    private static readonly TimeSpan BetweenFights = TimeSpan.FromMinutes(3);

    // Each week's end books the next one. The first is that of the week in which the city was founded.
    public override void OnStart() => agenda.BookOnce<ArenaWeekEnd>(GameCalendar.EndOf(Period.ArenaWeek, city.Founded));

    public void OnDaysUndone() => ranking.TakeBackFromTown();

    public void OnTownspersonLogin(Townsperson visitor)
    {
        if (visitor.IsOfficial) return;

        for (var fight = 1; fight <= 1 + visitor.Level / LevelsPerExtraFight; fight++)
            agenda.Book<TownArenaFight>(clock.After(fight * BetweenFights), visitor.Id);
    }
}
