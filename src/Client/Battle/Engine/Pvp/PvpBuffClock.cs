namespace Yorunami.Client;

/// <summary>
/// The time by which buffs age and the fallen rise in a match, in fixed steps from its start. An action has to meet the same
/// buffs on every client, however late its command arrives. So its seed tells the step at which it ran; between actions each
/// client stays two seconds behind, and before an action it catches up to exactly that step.
/// </summary>
/// <param name="secondsUnread">
/// The longest that the start signal can have lain unread. Own actions count from the earliest possible start and the clock
/// follows from the latest, so that a hitch at the start makes no command come late.
/// </param>
internal sealed class PvpBuffClock(BattleManage manager, BattleQueueManage queue, int matchSeconds, double secondsUnread)
{
    private const int StepsPerSecond = 1000 / BattleQueueManage.StepMilliseconds;

    /// <summary>More than the clients' different starts and a command's way up and down come to on a slow line.</summary>
    private const int Trail = 2 * StepsPerSecond;

    // After a hitch the commands that came meanwhile are still unread: the clock lets them be read, and then doesn't leap.
    private const double ShortestHitch = 0.25, RestAfterHitch = 0.5;
    private const int MostStepsAtOnce = 2;

    /// <summary>The server waits no longer for a client that stands still.</summary>
    private const int LongestHeadStart = 10 * StepsPerSecond;

    private const int StepsUntilRising = 3 * StepsPerSecond;
    private const int StepBits = ushort.MaxValue;

    private readonly double began = Clock.RealTime;
    private readonly int lastStep = matchSeconds * StepsPerSecond;
    private readonly Dictionary<BattleHero, int> fellAt = [];
    private readonly int headStart = Math.Min((int)(secondsUnread * StepsPerSecond), LongestHeadStart);
    private int step;
    private double lostBefore = SecondsLost, restsUntil;

    /// <summary>In seconds.</summary>
    public double HeadStart => (double)headStart / StepsPerSecond;

    public bool IsTooLateToAct => Now + headStart > lastStep;

    /// <summary>The clock has come to the last step at which anybody may act, so no command is still on its way.</summary>
    public bool HasHeardAll => step >= lastStep || (Now > lastStep + LongestHeadStart && !IsResting);

    /// <summary>The real time that long frames have kept from the game so far.</summary>
    private static double SecondsLost => Clock.RealTime - Clock.UnscaledTime;

    private bool IsResting => Clock.RealTime < restsUntil;

    private int Now => (int)((Clock.RealTime - began) * StepsPerSecond);

    /// <summary>Follows real time at a distance, but not past a command that is still to run.</summary>
    public void Follow(BattleItem? nextCommand)
    {
        if (SecondsLost - lostBefore > ShortestHitch) restsUntil = Clock.RealTime + RestAfterHitch;
        lostBefore = SecondsLost;
        if (!IsResting)
            RunTo(Math.Min(Math.Min(Now - Trail, step + MostStepsAtOnce), nextCommand is null ? lastStep : StepOf(nextCommand)));
    }

    public void CatchUpWith(BattleItem command)
    {
        if (StepOf(command) < step)
            Log.Err("A battle command came too late; the clients may differ from here on", StepOf(command), step);
        RunTo(Math.Min(StepOf(command), Now + Trail + LongestHeadStart));
    }

    public void CatchUp() => RunTo(Now + headStart);

    public void RunOut() => RunTo(lastStep);

    /// <summary>Writes the present step into the low bits of an own action's seed.</summary>
    public void Stamp(BattleItem action) => action.randomSeed = (action.randomSeed & ~StepBits) | (step & StepBits);

    private int StepOf(BattleItem command) => step + unchecked((short)(command.randomSeed - step));

    private void RunTo(int target)
    {
        for (; step < Math.Min(target, lastStep); step++)
        {
            // A revival takes its unit's buffs off when it is shown, which must not depend on where a frame ends.
            manager.battleShow?.ShowWaitingResults();
            if (!queue.IsASideDefeated) queue.AgeBuffs(BattleQueueManage.StepMilliseconds);
            RaiseTheFallen(manager.friendTroops.GetHeros());
            RaiseTheFallen(manager.enemyTroops.GetHeros());
        }

        manager.battleShow?.ShowWaitingResults();
    }

    private void RaiseTheFallen(IReadOnlyList<BattleHero> side)
    {
        for (var slot = 0; slot < side.Count; slot++)
        {
            var view = side[slot];
            if (!view.mUnitLogic.IsAboutToRise) fellAt.Remove(view);
            else if (!fellAt.TryAdd(view, step) && step - fellAt[view] >= StepsUntilRising) view.CastResurrection();
        }
    }
}
