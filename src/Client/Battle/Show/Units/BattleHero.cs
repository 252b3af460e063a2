namespace Yorunami.Client;

/// <summary>
/// One place of a formation and the unit that stands there. The rules are ahead of the picture, so the view keeps what the
/// player has been shown so far, and tells the rules when a death has been seen.
/// </summary>
public sealed partial class BattleHero : BattleHeroBase
{
    private double? entersUntil;

    /// <summary>The place's number in the result requests; it comes with the formation.</summary>
    public int id;

    /// <summary>Draws the unit. Another unit's figure is found through its view.</summary>
    public IUnitFigure Figure { get; private set; } = null!;

    public bool IsFriend => mUnitLogic.IsFriendSide;

    public bool HasEntered { get; private set; }

    /// <summary>Until the unit, on its way onto the stage, has reached its place.</summary>
    public float SecondsToEnter => (float)Math.Max(0, entersUntil - Clock.Time ?? 0);

    /// <summary>The unit performs the action that is being shown, alone or in a union skill.</summary>
    public bool IsActing =>
        BattleManage.GetInstance()?.battleShow?.Current is { IsOver: false } action && action.Performers.Contains(this);

    /// <summary>
    /// The skill that is reserved for the unit and still cools, is sealed or has nobody to raise: the unit stands idle until then.
    /// </summary>
    public SkillData? AwaitedSkill =>
        Manager.battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC
        && mUnitLogic is { provocationBuff: null, status: not UnitLogicActionStatus.LineUpAttack, ReservedSkill: { } skill }
        && (!skill.isCanUse || (skill.isDisable && mUnitLogic.SealLeft > 0)
            || BattleLogic.IsForNobodyYet(mUnitLogic, skill.mSkillData)) ? skill : null;

    /// <summary>The HP on the unit's bar; it follows the real HP when the hit is shown.</summary>
    public int ShownHp { get; private set; }

    /// <summary>The unit is offered as the target of a skill.</summary>
    public bool isTarget { get; private set; }

    /// <summary>The colour of the target icon.</summary>
    public EElementalStatus TargetStatus { get; private set; } = EElementalStatus.UNKNOWN;

    /// <summary>An action that reaches this unit is computed, but its hit has not been shown.</summary>
    internal bool AwaitsHit { get; set; }

    private static BattleManage Manager => BattleManage.Running;

    private static IBattleCanvas Canvas => BattleUIManage.Running.Canvas;

    public override void InitUnitLogic(UnitLogic unitLogic)
    {
        base.InitUnitLogic(unitLogic);
        unitLogic.InitEnergy(unitLogic.maxSpeedTime * Chance.Range(0.01f, 0.2f));
        ShownHp = unitLogic.hp;
        Figure = new SilentFigure(this);
        ShowGuard.Start(() => Figure = Manager.Stage.CreateFigure(this));
    }

    /// <summary>The figure takes its place, perhaps ahead of the wave's set-up.</summary>
    public void WalkOn()
    {
        if (entersUntil is null)
        {
            entersUntil = Clock.Time + BattlePace.Entry + Owner.SiblingIndex * BattlePace.EntryGap;
            ShowGuard.Start(Figure.Enter);
        }
    }

    public void EnterStage()
    {
        WalkOn();
        if (!HasEntered)
        {
            HasEntered = true;
            ShowGuard.Start(() => Canvas.AddUnit(this));
        }
    }

    public void IsShowTopIcon(bool show, EElementalStatus status)
    {
        isTarget = show;
        TargetStatus = !show ? EElementalStatus.UNKNOWN : IsFriend ? EElementalStatus.GOOD : status;
    }

    public void SetHpBar(int increment, EElementalStatus status) => SetHpBar(new HpChange(increment, status));

    public void SetHpBar(HpChange change)
    {
        ShownHp = Math.Clamp(ShownHp + change.Amount, 0, Math.Max(mUnitLogic.maxHP, 0));
        ShowGuard.Start(() => Figure.TakeHit(change));
        ShowGuard.Start(() => Canvas.ShowHpChange(this, change));
        Manager.SetUnitsTotalHp();
    }

    public void ChangeWaitCDSkillTime(int delta)
    {
        if (mUnitLogic is not HeroLogic) return;
        foreach (var skill in mUnitLogic.UnitSkillList().Where(skill => skill.nowCDTime > 0)) skill.ChangeCDTime(delta);
    }

    public void PlayWinAnimation(Action? finished)
    {
        var isLastWave = Manager.battleData.IsLastWave;
        ShowGuard.Start(() => Figure.Win(isLastWave));
        if (finished is not null) Manager.Delay(finished, BattlePace.CheerAfter(isLastWave));
    }

    /// <summary>Makes the unit ready for a new wave.</summary>
    public void Reset()
    {
        RemoveAllBuffs();
        IsShowTopIcon(false, EElementalStatus.UNKNOWN);
        mUnitLogic.ClearEnergy();
    }

    /// <summary>
    /// Catches up with what happened to the unit outside a hit: poison, a forced end, a hit that was never shown.
    /// </summary>
    internal void FollowUnit()
    {
        if (AwaitsHit || !HasEntered) return;
        ShownHp = mUnitLogic.hp;
        if (!HasFallen && mUnitLogic.IsDead) Fall();
    }
}
