using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Fights in the arena, the same number of times in each sitting.</summary>
internal sealed class Competing(Seat seat)
{
    public void FightInTheArena()
    {
        if (!Unlocks.IsOpen(seat.Me, Unlock.Arena) || ArenaWeek.IsClosingHour(seat.Now)) return;
        for (var fight = 0; fight < seat.Habits.ArenaFights; fight++) seat.Use(hands => hands.FightInTheArena());
    }
}
