namespace Yorunami.Client;

/// <summary>
/// A timed or counted effect on a unit. This is the life that all buffs share: laid, cast, ended. A kind says what a cast
/// does and what its end undoes.
/// </summary>
public abstract partial class BuffLogic(MAttachBuff record)
{
    private const int IdsPerRecord = 1000;

    private bool hasEnded;

    public MAttachBuff mAttachBuff { get; } = record;

    /// <summary>Names this buff within the battle.</summary>
    public int BuffId { get; } = BattleManage.Running.buffIndex++ + record.id * IdsPerRecord;

    /// <summary>The holder: the unit that the buff lies on.</summary>
    public UnitLogic mHeroLogic { get; internal set; } = null!;

    /// <summary>The casts so far.</summary>
    public int executeNum { get; set; }

    /// <summary>The moment of a turn at which the buff is counted.</summary>
    public EComputingTimeType Moment => mAttachBuff.computingTimeType;

    /// <summary>What is reported when the buff is laid.</summary>
    public virtual BattleResultItemType battleResultItemType => BattleResultItemType.UNKNOWN;

    public int GetExecuteNum() => executeNum;

    public virtual void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        mHeroLogic = defender.unitLogic;
        ownRolls = BattleManage.Running.RollsOutsideActions(this);
        if (mAttachBuff.isExeImmediately) mHeroLogic.AddMomentBuff(this);
        else mHeroLogic.AddContinuousBuff(this);
        if (mAttachBuff.startIsShowName) Report(BattleResultItemType.BUFF_CAST);
        var isShownAtItsMoment = mAttachBuff.isExeImmediately && Moment != EComputingTimeType.AP_Max;
        Report(battleResultItemType).buffShowTime = isShownAtItsMoment ? Moment : EComputingTimeType.SkillComplete;
    }

    /// <summary>Casts the buff if its chance and its condition allow.</summary>
    public void PublicCast(BattleTurnStatus? turn)
    {
        if (!hasEnded && IsCanCast(turn)) Cast(turn);
    }

    /// <inheritdoc cref="PublicCast"/>
    public void PrivateCast(BattleTurnStatus? turn) => PublicCast(turn);

    /// <summary>One cast. One that finds nothing to do is not counted.</summary>
    public void Cast(BattleTurnStatus? turn)
    {
        if (!Act(turn)) return;
        executeNum++;
        if (mAttachBuff.executeIsShowName) Report(BattleResultItemType.BUFF_CAST, turn);
    }

    /// <summary>Ends the buff. However often this is asked for, it ends once.</summary>
    public void Unstall(BattleTurnStatus? turn)
    {
        if (Leave())
        {
            Undo(turn);
            ReportEnd(turn);
        }
    }

    /// <summary>Ends the buff by a removal from outside.</summary>
    public virtual void ForceUnstall(BattleTurnStatus? turn) => Unstall(turn);

    /// <summary>The holder's side of a pair.</summary>
    public BattleUnitStatus GetBattleUnitStatus(BattleTurnStatus turn) =>
        turn.attacker == mHeroLogic ? turn.battleAttackerStatus : turn.battleDefenderStatus;

    public void RefreshUIShow() => EngineEventManager.Post(EngineEventType.BUFF_REFRESH_UI_SHOW, this);

    /// <summary>The kind's effect.</summary>
    /// <param name="turn">The pair that is being computed; none between actions.</param>
    /// <returns>False when there was nothing to do.</returns>
    protected virtual bool Act(BattleTurnStatus? turn) => true;

    /// <summary>What the kind takes back, or does, at its end.</summary>
    protected virtual void Undo(BattleTurnStatus? turn)
    {
    }

    protected virtual void ReportEnd(BattleTurnStatus? turn) => Report(BattleResultItemType.REMOVE_BUFF);

    /// <summary>Takes the buff off its holder without undoing or reporting anything.</summary>
    /// <returns>False when it had ended before.</returns>
    protected bool Leave()
    {
        if (hasEnded) return false;
        hasEnded = true;
        mHeroLogic.RemoveBuff(this);
        return true;
    }

    /// <summary>The buff's value for its holder.</summary>
    protected int ValueOf(int baseValue) => mAttachBuff.GetCalculateValue<int>(mHeroLogic.unitId, baseValue);

    protected void ChangeHolderHp(int amount, BattleTurnStatus? turn)
    {
        var report = Report(BattleResultItemType.HP, turn);
        report.OldValue = mHeroLogic.hp;
        report.value = amount;
        BattleManage.Running.UnitAddHP(mHeroLogic, amount);
    }

    /// <summary>Files something to show: with the turn's action if there is one, else to be shown at once.</summary>
    protected BattleResultItem Report(BattleResultItemType type, BattleTurnStatus? turn = null)
    {
        var report = new BattleResultItem
        {
            battleResultItemType = type,
            value = mAttachBuff.id,
            buffId = BuffId,
            unitUIName = mHeroLogic.unitUIName,
        };
        if (turn is null) BattleManage.Running.battleContext.battleResultItems.Add(report);
        else turn.battleItem.AddBattleResultItem(mHeroLogic, report);

        return report;
    }
}
