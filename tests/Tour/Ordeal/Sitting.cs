namespace Yorunami.Tour;

/// <summary>Both games from their start to their kill. They run in step, and the players take turns at acting.</summary>
internal sealed partial class Sitting
{
    // Slow machines meet other faults than fast ones, and their hours cost less.
    private static readonly int[] FrameRates = [60, 30, 15, .. Enumerable.Repeat(10, 21)];

    private readonly Journey first;
    private readonly Companion second;
    private readonly List<PlayersDevice> devices;
    private readonly string[][] damaged;
    private readonly Random random;
    private readonly List<string> chronicle;
    private readonly ServerOutages outages;

    public Sitting(Journey first, List<PlayersDevice> devices, Random random, List<string> chronicle)
    {
        (this.first, this.devices, this.random, this.chronicle) = (first, devices, random, chronicle);
        damaged = [.. devices.Select(device => device.DamagedFiles)];
        second = first.StartBeside(devices[1].Account, devices[1].Installation);
        SetFrameRate(random.GetItems(FrameRates, 1)[0]);
        int[] ids = [.. devices.Select(device => device.Account.PlayerId)];
        outages = new ServerOutages(first, ids, new Random(random.Next()), chronicle);
    }

    public void Play(double seconds, bool isFirst)
    {
        if (isFirst) ForBoth(wanderer => wanderer.Install());
        for (var player = 0; Clock.RealTime < seconds && Turn(player, wanderer => wanderer.ComeHome()); player = 1 - player)
        {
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

    private static string[] Act(Wanderer wanderer, Action<Wanderer> deed)
    {
        deed(wanderer);
        return [.. wanderer.Lines];
    }

    private void SetFrameRate(int rate)
    {
        first.Host.OrdinaryFrame = 1.0 / rate;
        second.Do(game => game.Host.OrdinaryFrame = 1.0 / rate);
    }

    // Under the hands of both players, as when the system corrects itself.
    private void TurnClock(TimeSpan by)
    {
        first.Host.StartDate += by;
        second.Do(game => game.Host.StartDate += by);
        first.Server.Now += by;
        chronicle.Add($"clocks turned: by {by.TotalHours} hours at {Clock.RealTime:0.00}");
    }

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

    /// <returns>Whether that player's game still runs.</returns>
    private bool Turn(int player, Action<Wanderer> deed)
    {
        var (account, files, seed) = (devices[player].Account, damaged[player], random.Next());
        Func<Journey, string[]> turn = game => Act(new Wanderer(game, account, files, seed), deed);
        var lines = player == 0 ? turn(first) : second.Get(turn);
        chronicle.AddRange(lines.Select(line => $"{line} (player {player + 1})"));
        return !lines.Contains(Wanderer.HasQuit);
    }
}
