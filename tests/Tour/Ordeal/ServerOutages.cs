namespace Yorunami.Tour;

/// <summary>Kills the server at any frame and starts it a little later; nothing that it had stored may be missing then.</summary>
internal sealed class ServerOutages
{
    private const double SecondsPerKill = 300;

    private readonly Journey game;
    private readonly int[] players;
    private readonly Random random;
    private readonly List<string> chronicle;
    private List<string> stored = [];
    private double downUntil;

    public ServerOutages(Journey game, int[] players, Random random, List<string> chronicle)
    {
        (this.game, this.players, this.random, this.chronicle) = (game, players, random, chronicle);
        game.EveryFrame(Move);
    }

    public bool MayHappen { get; set; }

    public void End()
    {
        MayHappen = false;
        if (game.Server.IsRunning) return;
        game.Server.Start();
        if (stored.Except(Belongings()).ToList() is [_, ..] lost) throw game.Failure($"The kill lost: {string.Join("; ", lost)}");
    }

    private void Move()
    {
        if (!game.Server.IsRunning && Clock.RealTime > downUntil) End();
        if (!MayHappen || !game.Server.IsRunning || random.NextDouble() > game.Host.OrdinaryFrame / SecondsPerKill) return;
        stored = Belongings();
        game.Server.Kill();
        downUntil = Clock.RealTime + random.Next(20);
        chronicle.Add($"server kills: at {Clock.RealTime:0.00}");
    }

    private List<string> Belongings() =>
        [.. players.SelectMany(id => Agreement.Stored(game.Server, id), (id, fact) => $"{id} has {fact}")];
}
