namespace Yorunami.Tour;

/// <summary>
/// Kills the server at a frame chosen by chance, and starts it a little later. Nothing that it had stored may be missing then.
/// </summary>
internal sealed class ServerOutages
{
    private const double SecondsPerKill = 300;

    private readonly Journey game;
    private readonly int[] players;
    private readonly Random random;
    private readonly List<string> chronicle;

    // What the players had when the server was killed.
    private List<string> stored = [];

    private double downUntil;

    /// <param name="players">The ids of the players.</param>
    public ServerOutages(Journey game, int[] players, Random random, List<string> chronicle)
    {
        this.game = game;
        this.players = players;
        this.random = random;
        this.chronicle = chronicle;
        game.EveryFrame(Move);
    }

    public bool MayHappen { get; set; }

    /// <summary>Allows no more outages. If the server is down, it starts again.</summary>
    public void End()
    {
        MayHappen = false;
        if (game.Server.IsRunning) return;
        game.Server.Start();
        var lost = stored.Except(Belongings()).ToList();
        if (lost.Count > 0) throw game.Failure($"The kill lost: {string.Join("; ", lost)}");
    }

    private void Move()
    {
        if (!game.Server.IsRunning && Clock.RealTime > downUntil) End();
        if (!MayHappen || !game.Server.IsRunning) return;

        var chance = game.Host.OrdinaryFrame / SecondsPerKill;
        if (random.NextDouble() > chance) return;
        stored = Belongings();
        game.Server.Kill();
        downUntil = Clock.RealTime + random.Next(20);
        chronicle.Add($"server kills: at {Clock.RealTime:0.00}");
    }

    private List<string> Belongings() =>
        [.. players.SelectMany(id => Agreement.Stored(game.Server, id), (id, fact) => $"{id} has {fact}")];
}
