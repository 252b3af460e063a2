namespace Yorunami.TestHost;

/// <summary>
/// A second player at a game of their own on the same server. Whenever one of the two games runs a frame, so does the other.
/// </summary>
public sealed class Companion : HostService
{
    private readonly Installation? ownInstallation;
    private readonly Journey game;
    private bool isActing, isStill;

    internal Companion(Journey leader, PreparedAccount account, Installation? installation = null)
    {
        Account = account;
        installation ??= ownInstallation = new Installation(leader.Server);
        using (Host.Interlude()) game = new Journey(leader.Server, installation.ProfileFolder);
        game.EveryFrame(() =>
        {
            if (isActing) leader.Host.Step();
        });
        RunIn(FramePhase.Housekeeping, () =>
        {
            if (!isActing && !isStill) game.Host.Step();
        });
    }

    public PreparedAccount Account { get; }

    public void Do(Action<Journey> deed) => Get(game =>
    {
        deed(game);
        return true;
    });

    public T Get<T>(Func<Journey, T> question)
    {
        using var turn = game.Host.Enter();
        isActing = true;
        try
        {
            return question(game);
        }
        finally
        {
            isActing = false;
        }
    }

    /// <summary>Halts this player's program while the leader's game does what is given, and then lets it go on.</summary>
    public void StandStill(Action meanwhile)
    {
        var began = Clock.RealTime;
        isStill = true;
        meanwhile();
        isStill = false;
        game.Host.Freeze(Clock.RealTime - began);
    }

    /// <summary>Runs one frame of this player's game alone.</summary>
    internal void GoOnAlone() => game.Host.Step();

    public override void Dispose()
    {
        game.Dispose();
        ownInstallation?.Dispose();
        base.Dispose();
    }
}
