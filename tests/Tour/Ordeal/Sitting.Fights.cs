using Yorunami.Server;

namespace Yorunami.Tour;

// What can happen to the machine while somebody fights: it sleeps, or its clock is turned. After that the fight must go on to its
// end, or have cost nothing.
internal sealed partial class Sitting
{
    private void InterruptFight(int player)
    {
        var id = devices[player].Account.PlayerId;
        Turn(player, wanderer => wanderer.BeginFight());
        if (Stored<RunningBattle>() is null) return;

        var sleeps = random.Next(2) == 0;
        if (sleeps)
        {
            Sleep(TimeSpan.FromMinutes(random.Next(21, 600)));
        }
        else
        {
            TurnClock(Computer.ClockError(random));
            Turn(player, wanderer => wanderer.EndFight());
        }

        Turn(player, wanderer => wanderer.ComeHome());
        if (sleeps && Stored<EndedFight>() is not { IsCalledOff: true })
            throw first.Failure("A fight that the machine slept away was lost");

        T? Stored<T>() where T : class => first.Server.Read(id, person => person.Find<T>());
    }

    private void Sleep(TimeSpan time)
    {
        first.Sleep(time.TotalSeconds);
        second.Do(game => game.Host.Sleep(time.TotalSeconds));
        chronicle.Add($"long sleeps: {time.TotalMinutes} minutes in a fight, at {Clock.RealTime:0.00}");
    }
}
