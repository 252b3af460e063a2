using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>The sitting's fights in the arena. They are not played: against equals, every second one is won.</summary>
internal sealed class Competing(Seat seat)
{
    private const int Won = 1, Lost = 2;

    private int fought;

    public void FightInTheArena()
    {
        if (!Unlocks.IsOpen(seat.Me, Unlock.Arena) || ArenaWeek.IsClosingHour(seat.Now)) return;
        for (var fight = 0; fight < seat.Habits.ArenaFights; fight++)
        {
            seat.Do(ApiPaths.ARENA_START_BATTLE, takes: seat.Habits.ArenaFight);
            seat.Do(ApiPaths.ARENA_BATTLE_END, new { battleResult = fought++ % 2 == 0 ? Won : Lost });
        }
    }
}
