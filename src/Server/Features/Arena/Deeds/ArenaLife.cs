namespace Yorunami.Server;

/// <summary>Books what happens in the arena by itself.</summary>
internal sealed class ArenaLife(Agenda agenda, City city) : Feature
{
    public override void OnStart() => agenda.BookOnce<ArenaWeekEnd>(GameCalendar.EndOf(Period.ArenaWeek, city.Founded));
}
