namespace Yorunami.Client;

/// <summary>
/// The clock of a live match by which buffs age and dead units rise again. It counts steps of 20 ms from the start.
/// <para>
/// An action has to find the same buffs on all clients, however late its command arrives. So the command tells the step at which
/// the action ran on the sender's client, and each client lets the buffs age to exactly that step first. To make this possible,
/// the clock normally stays two seconds behind the real time.
/// </para>
/// </summary>
/// <param name="secondsUnread">For how many seconds the start signal may have waited until this client read it.</param>
internal sealed class PvpBuffClock(BattleManage manager, BattleQueueManage queue, int matchSeconds, double secondsUnread)
{
    private const int StepsPerSecond = 1000 / BattleQueueManage.StepMilliseconds;

    // How many steps the clock stays behind the real time. A command has to arrive within this time, even on a slow line and if
    // the clients haven't begun at quite the same moment.
    private const int Trail = 2 * StepsPerSecond;

    // Both in seconds. If the game hangs, the clock rests afterwards, because the commands that have come meanwhile must be read
    // first.
    private const double ShortestHitch = 0.25, RestAfterHitch = 0.5;

    // How many steps the clock goes on in one frame at most, so that it doesn't leap after a rest.
    private const int MostStepsAtOnce = 2;

    // For how many steps a client can stand still at most. After that, the server excludes it from the match.
    private const int LongestStandstill = 10 * StepsPerSecond;

    private const int StepsUntilRising = 3 * StepsPerSecond;
    private const int StepMask = ushort.MaxValue;

    private readonly double began = Clock.RealTime;
    private readonly int lastStep = matchSeconds * StepsPerSecond;
    private readonly Dictionary<BattleHero, int> fellAt = [];
    private readonly int headStartSteps = Math.Min((int)(secondsUnread * StepsPerSecond), LongestStandstill);

    // The step up to which the buffs have aged.
    private int step;
    private double secondsLostLastTime = SecondsLost;
    private double restsUntil;

    /// <summary>By how many seconds other clients may have begun earlier than this one.</summary>
    public double HeadStartSeconds => (double)headStartSteps / StepsPerSecond;

    public bool IsTooLateToAct => RealTimeStep + headStartSteps > lastStep;

    /// <summary>Whether no command of the match can still be on its way.</summary>
    public bool HasHeardAll
    {
        get
        {
            // The clock comes to its last step two seconds after the match's end. No command is on its way for so long.
            if (step >= lastStep) return true;

            // The clock may come to its last step late, for example because the game has hung. But ten seconds after the match's
            // end no command can come any more: a client that is so late with a command has been excluded by the server.
            return RealTimeStep > lastStep + LongestStandstill && !IsResting;
        }
    }

    // By how many seconds the game's time is behind the real time. It falls behind whenever a frame takes very long, since only a
    // part of such a frame counts.
    private static double SecondsLost => Clock.RealTime - Clock.UnscaledTime;

    private bool IsResting => Clock.RealTime < restsUntil;

    // The step that the real time has reached. The buffs' own step is normally far behind it.
    private int RealTimeStep => (int)((Clock.RealTime - began) * StepsPerSecond);

    /// <summary>Lets the clock follow the real time, but not past the step of a command that hasn't run yet.</summary>
    public void Follow(BattleItem? nextCommand)
    {
        if (SecondsLost - secondsLostLastTime > ShortestHitch) restsUntil = Clock.RealTime + RestAfterHitch;
        secondsLostLastTime = SecondsLost;
        if (IsResting) return;

        var limit = nextCommand is null ? lastStep : StepOf(nextCommand);
        var next = Math.Min(RealTimeStep - Trail, step + MostStepsAtOnce);
        RunTo(Math.Min(next, limit));
    }

    public void CatchUpWith(BattleItem command)
    {
        if (StepOf(command) < step)
            Log.Err("A battle command came too late; the clients may differ from here on", StepOf(command), step);

        // A client that begins more than ten seconds after the others is excluded. Two more seconds are allowed for a slow line.
        // A command that is further ahead has a wrong step, which mustn't carry the clock away.
        RunTo(Math.Min(StepOf(command), RealTimeStep + LongestStandstill + Trail));
    }

    /// <summary>
    /// Lets the buffs age before an action of the player runs: to the latest step that the real time can have reached on any
    /// client. All clocks stay two seconds behind the real time, so the action's command arrives before they come to this step.
    /// </summary>
    public void CatchUp() => RunTo(RealTimeStep + headStartSteps);

    public void RunToEnd() => RunTo(lastStep);

    public void Stamp(BattleItem action) => action.randomSeed = (action.randomSeed & ~StepMask) | (step & StepMask);

    // The seed holds only the low 16 bits of the step. So this is the step with these bits that is nearest to the present one.
    private int StepOf(BattleItem command) => step + unchecked((short)(command.randomSeed - step));

    private void RunTo(int target)
    {
        for (; step < Math.Min(target, lastStep); step++)
        {
            // A revival removes the unit's buffs at the moment when it is shown. That has to be the same step on all clients,
            // and so can't wait for the end of the frame.
            manager.battleShow?.ShowWaitingResults();
            if (!queue.IsASideDefeated) queue.AgeBuffs(BattleQueueManage.StepMilliseconds);
            RaiseTheFallen(manager.friendTroops.GetHeros());
            RaiseTheFallen(manager.enemyTroops.GetHeros());
        }

        manager.battleShow?.ShowWaitingResults();
    }

    private void RaiseTheFallen(IReadOnlyList<BattleHero> side)
    {
        // This runs in every step, and foreach would allocate an enumerator each time.
        for (var slot = 0; slot < side.Count; slot++)
        {
            var view = side[slot];
            if (!view.mUnitLogic.IsAboutToRise)
            {
                fellAt.Remove(view);
                continue;
            }

            fellAt.TryAdd(view, step);
            if (step - fellAt[view] >= StepsUntilRising) view.CastResurrection();
        }
    }
}
