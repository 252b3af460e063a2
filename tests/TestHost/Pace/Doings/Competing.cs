using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>The sitting's fights in the arena.</summary>
internal sealed class Competing(Seat seat)
{
    public void FightInTheArena()
    {
        if (!Unlocks.IsOpen(seat.Me, Unlock.Arena) || ArenaWeek.IsClosingHour(seat.Now)) return;
        for (var fight = 0; fight < seat.Habits.ArenaFights; fight++) seat.Use(hands => hands.FightInTheArena());
    }
}
