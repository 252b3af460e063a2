using Status = Yorunami.Client.UnitLogicActionStatus;

namespace Yorunami.Client;

/// <summary>
/// Decides when each unit may act. In every fixed step the buffs age and the waiting units gain energy; those that are full
/// are handed to the manager. Every living unit stands in the wait queue, in the attack queue or in a ready slot.
/// </summary>
public sealed partial class BattleQueueManage : SingleMono<BattleQueueManage>
{
    public const int StepMilliseconds = 20;

    private readonly List<UnitLogic> waitQueue = [];
    private readonly List<UnitLogic> attackQueue = [];

    // Whole steps, since differences of the clock give 19 ms as often as 20.
    private long lastCountedStep = Clock.FixedStepCount;

    public List<UnitLogic> heroTroops { get; private set; } = [];

    public List<UnitLogic> monsterTroops { get; private set; } = [];

    /// <summary>Enemies whose energy is full are held back.</summary>
    public bool monsterPause { get; set; }

    /// <summary>Heroes whose energy is full are held back.</summary>
    public bool heroPause { get; set; }

    private static BattleManage Manager => BattleManage.Running;

    /// <summary>Takes the two sides in. The dead stay dead and the frozen stay frozen.</summary>
    public void Begin(List<UnitLogic> heroes, List<UnitLogic> monsters)
    {
        heroTroops = heroes;
        monsterTroops = monsters;
        isLastWave = Manager.battleData.IsLastWave;
        readyQueue = new UnitLogic?[heroes.Select(hero => hero.index + 1).DefaultIfEmpty().Max()];
        foreach (var unit in heroes.Concat(monsters))
        {
            CancelUnitBattle(unit);
            waitQueue.Add(unit);
        }

        EngineEventManager.GetInstance().AddEventListener(EngineEventType.BATTLE_UNIT_DIE, GameOverEvent);
    }

    /// <summary>Lets milliseconds pass for the buffs of the living.</summary>
    public void AgeBuffs(int elapsed)
    {
        Age(heroTroops, elapsed);
        Age(monsterTroops, elapsed);
    }

    public static void UnitBattleStart(UnitLogic unit, bool isClearEnergy)
    {
        unit.status = Status.Stop;
        if (isClearEnergy) unit.ClearEnergy();
    }

    /// <summary>The unit's action is over or dropped.</summary>
    public static void CancelUnitBattle(UnitLogic unit)
    {
        if (!unit.IsDead && unit.status != Status.BeingControlled) unit.status = Status.Wait;
    }

    /// <summary>All who are about to be handed over wait again; the next step takes them out of the attack queue.</summary>
    public void CancelAllBattle() => attackQueue.ForEach(CancelUnitBattle);

    /// <summary>Sends the unit back to waiting, with an empty bar.</summary>
    public void SetUnitStatusWait(UnitLogic unit)
    {
        unit.ClearEnergy();
        MoveToWaitQueue(unit, Status.Wait);
    }

    public static ControlVerdict CheckControlBuff(UnitLogic unit) =>
        unit.status == Status.Stop || unit.IsKnockedOut ? ControlVerdict.Blocked
        : IsInForce(unit.GetBuffOfTargetType(EBuffTargetType.SealBuffLogic)) ? ControlVerdict.Sealed
        : IsInForce(unit.GetBuffOfTargetType(EBuffTargetType.ProvocationBuffLogic)) ? ControlVerdict.Taunted
        : unit.HasBuff(EBuffTargetType.BanReplyHPBuffLogic) ? ControlVerdict.HealingBanned
        : ControlVerdict.Free;

    /// <summary>Counts the full bar for the unit's buffs.</summary>
    /// <returns>True when the unit can't be handed over now.</returns>
    public bool CheckStun(UnitLogic unit)
    {
        if (unit.IsEnergyFull) unit.CountFullBar();
        if (unit.IsDead || unit.status is Status.Stop or Status.BeingControlled) return true;

        // A stunned unit loses the bar, so that the next one counts its stun down again.
        if (unit.IsKnockedOut) unit.ClearEnergy();

        return CheckReadyQueueStun(unit);
    }

    /// <summary>Sends a unit back to waiting that has lost its full bar or its place in line.</summary>
    public bool CheckReadyQueueStun(UnitLogic unit)
    {
        if (unit.status == Status.BeingControlled || (unit.status != Status.Wait && unit.IsEnergyFull)) return false;
        MoveToWaitQueue(unit, Status.Wait);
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

    // A seal or a taunt that has not been cast is counted once before its holder acts.
    private static bool IsInForce(BuffLogic? buff)
    {
        if (buff?.GetExecuteNum() < 1) buff.CalculateTurn(null);

        return buff is not null;
    }

    private static void Age(List<UnitLogic> side, int elapsed)
    {
        foreach (var unit in side)
        {
            if (!unit.IsDead) unit.CheckContinuousBuff(elapsed);
        }
    }

    // Time that passed behind a title or a guide counts at the first step after it.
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
        CheckReadySlots();
    }

    private void CheckWaitQueue()
    {
        for (var place = 0; place < waitQueue.Count; place++)
        {
            var unit = waitQueue[place];
            if (!unit.IsEnergyFull || unit.status != Status.Wait)
            {
                unit.CalculateEnergy(StepMilliseconds);
            }
            else if (Manager.HasActionWaiting(unit))
            {
                // It answered a blow or joined a union skill while its own action was in line: one bar, one action.
                unit.status = Status.LineUpAttack;
            }
            else
            {
                waitQueue.RemoveAt(place--);
                AddOnce(attackQueue, unit);
                unit.status = Status.Attack;
            }
        }
    }

    // A unit that moves into a freed place waits for the next step.
    private void CheckAttackQueue()
    {
        for (var place = 0; place < attackQueue.Count; place++)
        {
            var unit = attackQueue[place];
            if (!CheckStun(unit) && !IsHeld(unit)) HandOver(unit);
        }
    }

    private bool IsHeld(UnitLogic unit) => (unit.IsFriendSide ? heroPause : monsterPause) || Manager.IsDecidedElsewhere(unit);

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
        // A taunted hero is never offered, so the others don't wait for it.
        if (clickUnitLogic == unit) clickUnitLogic = null;
        MoveToWaitQueue(unit, Status.LineUpAttack);
        Manager.SetAutomaticAttacker(unit);
    }

    // The hero waits, with its bar full, until its reserved skill can be used.
    private void SemiAutomaticMode(UnitLogic unit)
    {
        // A seal that counts turns would never end if its holder waited for that; the action becomes an ordinary attack.
        var seal = unit.GetBuffOfTargetType(EBuffTargetType.SealBuffLogic);
        var isSealedByTurns = seal?.mAttachBuff.executeType == EExecuteType.TURN;
        var skill = unit.ReservedSkill ?? unit.UnitSkillList().ElementAtOrDefault(unit.defaultSkillIndex);
        if (skill is { isCanUse: true } && (!skill.isDisable || isSealedByTurns))
        {
            MoveToWaitQueue(unit, Status.LineUpAttack);
            unit.SelectSkill(skill.skillIndex);
            Manager.SetSemiAutomaticAttacker(unit);
        }
    }

    private void MoveToWaitQueue(UnitLogic unit, Status status)
    {
        AddOnce(waitQueue, unit);
        attackQueue.Remove(unit);
        LeaveReadySlot(unit);
        unit.status = status;
    }

    private static void AddOnce(List<UnitLogic> queue, UnitLogic unit)
    {
        if (!queue.Contains(unit)) queue.Add(unit);
    }
}
