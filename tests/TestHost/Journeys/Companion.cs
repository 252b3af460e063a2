namespace Yorunami.TestHost;

/// <summary>
/// A second player at a game of their own on the same server. Whenever one of the two games runs a frame, so does the other.
/// The lambdas run in the companion's <see cref="GameContext"/>: they see copies of what they captured, and give back only
/// plain values.
/// </summary>
public sealed class Companion : HostService
{
    // The one game of the companion's own context.
    private static Journey? seated;

    private readonly GameContext context = GameContext.Rent();
    private readonly Installation? ownInstallation;
    private readonly Action stepCompanion;
    private bool isActing;

    internal Companion(Journey leader, PreparedAccount account, Installation? installation = null)
    {
        Account = account;
        installation ??= ownInstallation = new Installation(leader.Server);

        // A bare delegate would be rebuilt over there; in an array it stays ours.
        Action[] stepLeader = [() => StepWhileActing(leader)];
        stepCompanion = Seat(context, leader.Server, installation.DataFolder, stepLeader);
        RunIn(FramePhase.Housekeeping, () =>
        {
            if (!isActing) stepCompanion();
        });
    }

    public PreparedAccount Account { get; }

    public void Do(Action<Journey> deed) => Act(deed);

    public T Get<T>(Func<Journey, T> question) => (T)Act(question)!;

    public override void Dispose()
    {
        context.Run(Leave);
        context.GiveBack();
        ownInstallation?.Dispose();
        base.Dispose();
    }

    private static Action Seat(GameContext context, TestServer server, string folder, Action[] stepLeader) => context.Get(() =>
    {
        var game = seated = new Journey(server, folder);
        game.EveryFrame(stepLeader[0]);
        return (Action)(() => game.Host.Step());
    });

    // The context is used again: it must not keep the ended games, this one and the leader's, until then.
    private static void Leave()
    {
        seated!.Dispose();
        seated = null;
    }

    private void StepWhileActing(Journey leader)
    {
        if (isActing) leader.Host.Step();
    }

    private object? Act(Delegate work)
    {
        isActing = true;
        try
        {
            return context.Invoke(work, context.Get<object>(() => seated!));
        }
        finally
        {
            isActing = false;
        }
    }
}
