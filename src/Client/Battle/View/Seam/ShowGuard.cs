namespace Yorunami.Client;

/// <summary>
/// The battle waits for what is drawn, so nothing that is drawn may stop it: a show that throws is logged,
/// and its end comes exactly once, even when it is reported twice or never.
/// </summary>
public static class ShowGuard
{
    /// <summary>Seconds of game time after which a show counts as over.</summary>
    public const float TimeLimit = 10;

    /// <summary>Starts a show that nobody waits for.</summary>
    /// <returns>False when it failed.</returns>
    public static bool Start(Action show)
    {
        try
        {
            show();
            return true;
        }
        catch (Exception failure)
        {
            Log.Err("A battle show failed", failure);
            return false;
        }
    }

    /// <summary>Starts a show and calls back at its end, unless the one who waits is gone by then.</summary>
    public static void Await(Component waiter, Action<Action> show, Action finished)
    {
        var isOver = false;

        void End()
        {
            if (isOver || waiter == null)
            {
                return;
            }

            isOver = true;
            finished();
        }

        waiter.Delay(End, TimeLimit);
        if (!Start(() => show(End)))
        {
            End();
        }
    }
}
