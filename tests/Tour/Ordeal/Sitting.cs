namespace Yorunami.Tour;

/// <summary>
/// Plays both players' games from their start until they are killed. The games run in step, and the players act in turns.
/// </summary>
internal sealed partial class Sitting
{
    // Slow machines meet other faults than fast ones. Most sittings are slow, since an hour of fewer frames is played sooner.
    private static readonly int[] FrameRates = [60, 30, 15, .. Enumerable.Repeat(10, 21)];

    private readonly Journey first;
    private readonly Companion second;
    private readonly List<PlayersDevice> devices;

    // For each player, the names of the files that are damaged when the games start.
    private readonly string[][] damaged;

    private readonly Random random;
    private readonly List<string> chronicle;
    private readonly ServerOutages outages;

    public Sitting(Journey first, List<PlayersDevice> devices, Random random, List<string> chronicle)
    {
        this.first = first;
        this.devices = devices;
        this.random = random;
        this.chronicle = chronicle;
        damaged = [.. devices.Select(device => device.DamagedFiles)];
        second = first.StartBeside(devices[1].Account, devices[1].Installation);
        SetFrameRate(random.GetItems(FrameRates, 1)[0]);
        int[] ids = [.. devices.Select(device => device.Account.PlayerId)];
        outages = new ServerOutages(first, ids, new Random(random.Next()), chronicle);
    }

    /// <param name="isFirst">Whether the players' accounts have still to be installed on their devices.</param>
    public void Play(double seconds, bool isFirst)
    {
        if (isFirst) ForBoth(wanderer => wanderer.Install());
        for (var player = 0; Clock.RealTime < seconds; player = 1 - player)
        {
            var stillRuns = Turn(player, wanderer => wanderer.ComeHome());
            if (!stillRuns) break;

            Audit(player);
            if (random.Next(12) == 0) TurnClock(Computer.ClockError(random));
            if (random.Next(12) == 0) InterruptFight(player);
            if (random.Next(12) == 0) Turn(player, wanderer => wanderer.OrderAndBuy());
            outages.MayHappen = true;
            Turn(player, wanderer => wanderer.Roam());
            outages.End();
        }

        ForBoth(wanderer => wanderer.ExcuseErrors());
    }

    private void SetFrameRate(int rate)
    {
        first.Host.OrdinaryFrame = 1.0 / rate;
        second.Do(game => game.Host.OrdinaryFrame = 1.0 / rate);
    }

    // Turns the machine's clock while both games run, as when the system corrects it.
    private void TurnClock(TimeSpan by)
    {
        first.Host.StartDate += by;
        second.Do(game => game.Host.StartDate += by);
        first.Server.Now += by;
        chronicle.Add($"clocks turned: by {by.TotalHours} hours at {Clock.RealTime:0.00}");
    }

    // Fails if the player's purse is wrong, or if the server has logged an error.
    private void Audit(int player)
    {
        var faults = first.Server.Read(devices[player].Account.PlayerId, first.Server.Get<Ledger>().Audit);
        if (Computer.FaultOf(first.Server) is { } error) faults.Add($"The server logged: {error}");
        if (faults is not []) throw first.Failure(string.Join('\n', faults));
    }

    private void ForBoth(Action<Wanderer> deed)
    {
        Turn(0, deed);
        Turn(1, deed);
    }

    // Lets a player do something in their own game.
    // Returns whether that game still runs.
    private bool Turn(int player, Action<Wanderer> deed)
    {
        var seed = random.Next();
        var lines = player == 0 ? Act(first) : second.Get(Act);
        chronicle.AddRange(lines.Select(line => $"{line} (player {player + 1})"));
        return !lines.Contains(Wanderer.HasQuit);

        List<string> Act(Journey game)
        {
            var wanderer = new Wanderer(game, devices[player].Account, damaged[player], seed);
            deed(wanderer);
            return wanderer.Lines;
        }
    }
}
