namespace Yorunami.Client;

/// <summary>
/// An effect that lies on a unit for a time or for some turns. All buffs are laid, cast and ended in the same way; each kind
/// says what a cast does and what the end undoes.
/// </summary>
public abstract partial class BuffLogic(MAttachBuff record)
{
    private const int IdsPerRecord = 1000;

    public MAttachBuff mAttachBuff { get; } = record;

    /// <summary>The buff's id in this battle.</summary>
    public int BuffId { get; } = BattleManage.Running.buffIndex++ + record.id * IdsPerRecord;

    /// <summary>The holder: the unit that the buff lies on.</summary>
    public UnitLogic mHeroLogic { get; internal set; } = null!;

    /// <summary>How often the buff has been cast so far.</summary>
    public int executeNum { get; set; }

    /// <summary>The moment at which the buff counts a turn, such as when its holder is hurt.</summary>
    public EComputingTimeType Moment => mAttachBuff.computingTimeType;

    /// <summary>The type of the report that is made when the buff is laid.</summary>
    public virtual BattleResultItemType battleResultItemType => BattleResultItemType.UNKNOWN;

    protected bool HasEnded { get; private set; }

    public int GetExecuteNum() => executeNum;

    public virtual void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        mHeroLogic = defender.unitLogic;

        // In a live match, each buff has a random generator of its own for casts between actions, because the buffs don't act in
        // the same order on all clients.
        ownRolls = BattleManage.Running.RollsOutsideActions(this);
        var actsOnlyOnce = mAttachBuff.isExeImmediately;
        if (actsOnlyOnce) mHeroLogic.AddMomentBuff(this);
        else mHeroLogic.AddContinuousBuff(this);
        if (mAttachBuff.startIsShowName) Report(BattleResultItemType.BUFF_CAST);

        // The stage shows the new buff on its holder only if the report has SkillComplete. A buff that acts once, during a blow,
        // isn't shown. One that waits for full energy also acts once, but is shown until then.
        var waitsForFullEnergy = Moment == EComputingTimeType.AP_Max;
        var isForOneBlow = actsOnlyOnce && !waitsForFullEnergy;
        var report = Report(battleResultItemType);
        report.buffShowTime = isForOneBlow ? Moment : EComputingTimeType.SkillComplete;
    }

    public void PublicCast(BattleTurnStatus? turn)
    {
        if (!HasEnded && IsCanCast(turn)) Cast(turn);
    }

    public void PrivateCast(BattleTurnStatus? turn) => PublicCast(turn);

    /// <summary>
    /// Casts the buff whatever its chance and its condition say. A cast that finds nothing to do isn't counted.
    /// </summary>
    public void Cast(BattleTurnStatus? turn)
    {
        var hasActed = Act(turn);
        if (!hasActed) return;

        executeNum++;
        if (mAttachBuff.executeIsShowName) Report(BattleResultItemType.BUFF_CAST, turn);
    }

    public void Unstall(BattleTurnStatus? turn)
    {
        if (HasEnded) return;
        Leave();
        Undo(turn);
        ReportEnd(turn);
    }

    /// <summary>Ends the buff. Unlike <see cref="Unstall"/>, this doesn't let a bomb explode.</summary>
    public virtual void ForceUnstall(BattleTurnStatus? turn) => Unstall(turn);

    /// <summary>The holder's status in a turn. The holder must be the turn's attacker or its defender.</summary>
    public BattleUnitStatus GetBattleUnitStatus(BattleTurnStatus turn) =>
        turn.attacker == mHeroLogic ? turn.battleAttackerStatus : turn.battleDefenderStatus;

    public void RefreshUIShow() => EngineEventManager.Post(EngineEventType.BUFF_REFRESH_UI_SHOW, this);

    /// <summary>Does what a buff of this kind does at each cast. Returns false if there was nothing to do.</summary>
    /// <param name="turn">The attacker and the defender that are being computed, or null between actions.</param>
    protected virtual bool Act(BattleTurnStatus? turn) => true;

    /// <summary>Does what a buff of this kind does at its end, such as giving back the stat that it has changed.</summary>
    protected virtual void Undo(BattleTurnStatus? turn)
    {
    }

    /// <summary>Reports the buff's end, to be shown at once. Some kinds override this, to show it with the turn.</summary>
    protected virtual void ReportEnd(BattleTurnStatus? turn) => Report(BattleResultItemType.REMOVE_BUFF);

    /// <summary>Takes the buff off its holder without undoing or reporting anything.</summary>
    protected void Leave()
    {
        HasEnded = true;
        mHeroLogic.RemoveBuff(this);
    }

    /// <summary>
    /// The buff's strength for its holder, negative for a debuff. A percentage in the table refers to the base value.
    /// </summary>
    protected int ValueOf(int baseValue) => mAttachBuff.GetCalculateValue<int>(mHeroLogic.unitId, baseValue);

    protected void ChangeHolderHp(int amount, BattleTurnStatus? turn)
    {
        var report = Report(BattleResultItemType.HP, turn);
        report.OldValue = mHeroLogic.hp;
        report.value = amount;
        BattleManage.Running.UnitAddHP(mHeroLogic, amount);
    }

    /// <summary>
    /// Adds a report for the battle's picture. If a turn is given, the report is shown during the turn's action. Otherwise it is
    /// shown at once.
    /// </summary>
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
