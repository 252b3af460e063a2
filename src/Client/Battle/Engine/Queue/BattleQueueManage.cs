using Status = Yorunami.Client.UnitLogicActionStatus;

namespace Yorunami.Client;

/// <summary>
/// Decides when each unit may act. In each fixed step buffs age and units gain energy; a unit whose energy is full gets its turn.
/// A living unit gains energy in the wait queue. With full energy it moves to the attack queue. From there it acts, or goes to a
/// slot where it waits for the player's choice.
/// </summary>
public sealed partial class BattleQueueManage : SingleMono<BattleQueueManage>
{
    public const int StepMilliseconds = 20;

    private readonly List<UnitLogic> waitQueue = [];
    private readonly List<UnitLogic> attackQueue = [];

    // This is a number of steps and not a time, because the difference of two times would often come out as 19 ms instead of 20.
    private long lastCountedStep = Clock.FixedStepCount;

    public List<UnitLogic> heroTroops { get; private set; } = [];

    public List<UnitLogic> monsterTroops { get; private set; } = [];

    public bool monsterPause { get; set; }

    public bool heroPause { get; set; }

    private static BattleManage Manager => BattleManage.Running;

    public void Begin(List<UnitLogic> heroes, List<UnitLogic> monsters)
    {
        heroTroops = heroes;
        monsterTroops = monsters;
        isLastWave = Manager.battleData.IsLastWave;

        // A hero waits in the slot with its own index.
        var slotCount = heroes.Select(hero => hero.index + 1).DefaultIfEmpty().Max();
        readyQueue = new UnitLogic?[slotCount];
        foreach (var unit in heroes.Concat(monsters))
        {
            unit.WaitForNextTurn();
            waitQueue.Add(unit);
        }

        EngineEventManager.GetInstance().AddEventListener(EngineEventType.BATTLE_UNIT_DIE, GameOverEvent);
    }

    public void AgeBuffs(int milliseconds)
    {
        Age(heroTroops, milliseconds);
        Age(monsterTroops, milliseconds);
    }

    public static void UnitBattleStart(UnitLogic unit, bool isClearEnergy)
    {
        unit.StartActing();
        if (isClearEnergy) unit.ClearEnergy();
    }

    /// <summary>Lets the unit wait for its next turn when its action was dropped.</summary>
    public static void CancelUnitBattle(UnitLogic unit) => unit.WaitForNextTurn();

    /// <summary>
    /// Takes the turn from all units in the attack queue. They wait again, and the next step removes them from this queue.
    /// </summary>
    public void CancelAllBattle() => attackQueue.ForEach(CancelUnitBattle);

    /// <summary>Lets the unit gain energy anew, from zero.</summary>
    public void SetUnitStatusWait(UnitLogic unit)
    {
        unit.ClearEnergy();
        MoveToWaitQueue(unit);
        unit.StartWaiting(); // Even if it was dead: this is also called when a unit rises again.
    }

    /// <summary>
    /// Returns what the unit's buffs allow it to do, and counts a turn of a seal or taunt that hasn't been cast yet. Even such a
    /// seal or taunt already binds the unit.
    /// </summary>
    public static ControlVerdict CheckControlBuff(UnitLogic unit)
    {
        if (unit.IsActing || unit.IsKnockedOut) return ControlVerdict.Blocked;
        if (unit.GetBuffOfTargetType(EBuffTargetType.SealBuffLogic) is { } seal)
        {
            CountIfNew(seal);
            return ControlVerdict.Sealed;
        }

        if (unit.GetBuffOfTargetType(EBuffTargetType.ProvocationBuffLogic) is { } taunt)
        {
            CountIfNew(taunt);
            return ControlVerdict.Taunted;
        }

        return unit.HasBuff(EBuffTargetType.BanReplyHPBuffLogic) ? ControlVerdict.HealingBanned : ControlVerdict.Free;
    }

    /// <summary>
    /// Counts a turn of the unit's buffs, once for each full energy bar, and empties the energy of a stunned unit. Returns
    /// whether the unit can't act now.
    /// </summary>
    public bool CheckStun(UnitLogic unit)
    {
        if (unit.IsEnergyFull) unit.CountFullBar();
        if (unit.IsDead || unit.IsActing || unit.status == Status.BeingControlled) return true;

        // Frozen and sleeping units were left out above, so this one is stunned.
        if (unit.IsKnockedOut) unit.ClearEnergy();
        return CheckReadyQueueStun(unit);
    }

    /// <summary>
    /// Moves the unit back to the wait queue if its energy isn't full any more or its turn was cancelled. Returns whether the
    /// unit was moved.
    /// </summary>
    public bool CheckReadyQueueStun(UnitLogic unit)
    {
        var keepsTurn = unit.IsEnergyFull && unit.status != Status.Wait;
        if (keepsTurn || unit.status == Status.BeingControlled) return false;

        MoveToWaitQueue(unit);
        unit.StartWaiting();
        return true;
    }

    protected override void OnFixedStep()
    {
        if (isGameOver || Manager.gamePause) return;
        CheckContinuesBuff();
        CheckHeroDie();
        if (!IsASideDefeated)
        {
            CheckWaitQueue();
            CheckAttackQueue();
        }
    }

    protected override void OnDestroyed() => RemoveEventListener();

    private static void CountIfNew(BuffLogic buff)
    {
        if (buff.GetExecuteNum() < 1) buff.CalculateTurn(turn: null);
    }

    private static void Age(List<UnitLogic> side, int milliseconds)
    {
        foreach (var unit in side)
        {
            if (!unit.IsDead) unit.CheckContinuousBuff(milliseconds);
        }
    }

    // While a boss enters, or the tutorial's guide pauses the battle, this isn't called, but the game's time goes on. The next
    // call lets the buffs age by all of it, so more than one step may have elapsed.
    private void CheckContinuesBuff()
    {
        var elapsed = (int)(Clock.FixedStepCount - lastCountedStep) * StepMilliseconds;
        lastCountedStep = Clock.FixedStepCount;
        Manager.PassBuffTime(elapsed);
    }

    private void CheckHeroDie()
    {
        waitQueue.RemoveAll(static unit => unit.IsDead);
        attackQueue.RemoveAll(static unit => unit.IsDead);
        UpdateReadySlots();
    }

    private void CheckWaitQueue()
    {
        for (var place = 0; place < waitQueue.Count; place++)
        {
            var unit = waitQueue[place];
            if (unit.status != Status.Wait) continue;
            if (!unit.IsEnergyFull)
            {
                unit.CalculateEnergy(StepMilliseconds);
            }
            else if (Manager.HasActionWaiting(unit))
            {
                // The unit already has an action in the line, but a counter-attack or a union skill has set its status back to
                // Wait. Without this, it would get a second action for the same energy.
                unit.LineUp();
            }
            else
            {
                waitQueue.RemoveAt(place);
                place--;
                AddOnce(attackQueue, unit);
                unit.BeginTurn();
            }
        }
    }

    // A turn removes its unit from the queue. The unit that moves up into its place is skipped, and comes in the next step.
    private void CheckAttackQueue()
    {
        for (var place = 0; place < attackQueue.Count; place++)
        {
            var unit = attackQueue[place];
            var missesTurn = CheckStun(unit);
            if (!missesTurn && !MustWait(unit)) HandOver(unit);
        }
    }

    private bool MustWait(UnitLogic unit) => (unit.IsFriendSide ? heroPause : monsterPause) || Manager.IsDecidedElsewhere(unit);

    private void HandOver(UnitLogic unit)
    {
        var mode = Manager.battleOperationMode;
        var actsByItself = unit.provocationBuff is not null || !BattleManage.IsLed(unit);
        if (actsByItself || mode == EBattleOperationMode.AUTOMATIC_MODE) AutomaticMode(unit);
        else if (mode == EBattleOperationMode.SEMI_AUTOMATIC) SemiAutomaticMode(unit);
        else ManualMode(unit);
    }

    private void AutomaticMode(UnitLogic unit)
    {
        // While a tapped hero gains energy, no other hero is offered to the player. If the tapped hero acts by itself, another
        // hero can be offered.
        if (clickUnitLogic == unit) clickUnitLogic = null;
        MoveToWaitQueue(unit);
        unit.LineUp();
        Manager.SetAutomaticAttacker(unit);
    }

    // Uses the hero's reserved skill. If the skill is cooling down or sealed, the hero waits with full energy.
    private void SemiAutomaticMode(UnitLogic unit)
    {
        // A seal that lasts for a number of turns would never end while the hero waits. So a hero with such a seal acts in spite
        // of it. When the action runs, the battle replaces the sealed skill by the ordinary attack.
        var seal = unit.GetBuffOfTargetType(EBuffTargetType.SealBuffLogic);
        var isSealedByTurns = seal?.mAttachBuff.executeType == EExecuteType.TURN;
        var skill = unit.ReservedSkill ?? unit.UnitSkillList().ElementAtOrDefault(unit.defaultSkillIndex);
        if (skill is { isCanUse: true } && (!skill.isDisable || isSealedByTurns))
        {
            MoveToWaitQueue(unit);
            unit.LineUp();
            unit.SelectSkill(skill.skillIndex);
            Manager.SetSemiAutomaticAttacker(unit);
        }
    }

    private void MoveToWaitQueue(UnitLogic unit)
    {
        AddOnce(waitQueue, unit);
        attackQueue.Remove(unit);
        LeaveReadySlot(unit);
    }

    private static void AddOnce(List<UnitLogic> queue, UnitLogic unit)
    {
        if (!queue.Contains(unit)) queue.Add(unit);
    }
}
