namespace Yorunami.Client;

/// <summary>
/// The time by which buffs age and the fallen rise in a match, in fixed steps from its start. An action has to meet the same
/// buffs on every client, however late its command arrives. So its seed tells the step at which it ran; between actions each
/// client stays a second behind, and before an action it catches up to exactly that step.
/// </summary>
internal sealed class PvpBuffClock(BattleManage manager, BattleQueueManage queue, int matchSeconds)
{
    private const int StepsPerSecond = 1000 / BattleQueueManage.StepMilliseconds;
    private const int Trail = StepsPerSecond;
    private const int StepsUntilRising = 3 * StepsPerSecond;
    private const int StepBits = ushort.MaxValue;

    private readonly double began = Clock.RealTime;
    private readonly int lastStep = matchSeconds * StepsPerSecond;
    private readonly Dictionary<BattleHero, int> fellAt = [];
    private int step;

    /// <summary>A command sent now might not reach the others before their time is up.</summary>
    public bool IsTooLateToAct => Now > lastStep - Trail;

    private int Now => (int)((Clock.RealTime - began) * StepsPerSecond);

    /// <summary>Follows real time at a distance, but not past a command that is still to run.</summary>
    public void Follow(BattleItem? nextCommand) =>
        RunTo(Math.Min(Now - Trail, nextCommand is null ? lastStep : StepOf(nextCommand)));

    public void CatchUpWith(BattleItem command) => RunTo(Math.Min(StepOf(command), Now + Trail));

    public void CatchUp() => RunTo(Now);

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
            if (!queue.IsASideDefeated)
            {
                queue.AgeBuffs(BattleQueueManage.StepMilliseconds);
            }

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
            if (!view.mUnitLogic.IsAboutToRise)
            {
                fellAt.Remove(view);
            }
            else if (!fellAt.TryAdd(view, step) && step - fellAt[view] >= StepsUntilRising)
            {
                view.CastResurrection();
            }
        }
    }
}
