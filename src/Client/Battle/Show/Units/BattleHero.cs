namespace Yorunami.Client;

/// <summary>
/// The view of one unit, on its place in a formation. The rules are ahead of the picture: the view remembers what the player has
/// seen so far, and tells the rules when a death has been shown.
/// </summary>
public sealed partial class BattleHero : BattleHeroBase
{
    // The battle time at which the unit reaches its place, or null before it walks onto the stage.
    private double? arrivesAt;

    /// <summary>The number of the unit's place, by which the result requests name the unit. The formation sets it.</summary>
    public int id;

    public IUnitFigure Figure { get; private set; } = null!;

    public bool IsFriend => mUnitLogic.IsFriendSide;

    public bool HasEntered { get; private set; }

    /// <summary>The seconds until the unit has reached its place on the stage, or 0 when it isn't on its way there.</summary>
    public float SecondsToEnter => arrivesAt is null ? 0 : (float)Math.Max(0, arrivesAt.Value - Clock.Time);

    public bool IsActing =>
        BattleManage.GetInstance()?.battleShow?.Current is { IsOver: false } action && action.Performers.Contains(this);

    /// <summary>
    /// The reserved skill for which the unit has to wait, or null. Such a skill still cools down, is sealed, or revives the dead
    /// while nobody is dead. Skills are reserved only in semi-automatic mode.
    /// </summary>
    public SkillData? AwaitedSkill
    {
        get
        {
            if (Manager.battleOperationMode != EBattleOperationMode.SEMI_AUTOMATIC) return null;

            // A provoked unit uses its ordinary attack. A unit in line already has its action.
            if (mUnitLogic.provocationBuff is not null || mUnitLogic.status == UnitLogicActionStatus.LineUpAttack) return null;

            var skill = mUnitLogic.ReservedSkill;
            if (skill is null) return null;

            // For a seal that lasts for turns, SealLeft is 0. Such a seal doesn't keep the unit from acting.
            var isSealedForTime = skill.isDisable && mUnitLogic.SealLeft > 0;
            var mustWait = !skill.isCanUse || isSealedForTime || BattleLogic.IsForNobodyYet(mUnitLogic, skill.mSkillData);
            return mustWait ? skill : null;
        }
    }

    /// <summary>The HP on the unit's bar. They change when a hit is shown, which is later than the real HP.</summary>
    public int ShownHp { get; private set; }

    /// <summary>Whether the unit is marked as a possible target of the chosen skill.</summary>
    public bool isTarget { get; private set; }

    /// <summary>
    /// How well the chosen skill's element does against the unit. For a friend this is always GOOD, which gives its mark one
    /// colour.
    /// </summary>
    public EElementalStatus TargetStatus { get; private set; } = EElementalStatus.UNKNOWN;

    /// <summary>Whether an action has been computed whose hit on this unit hasn't been shown yet.</summary>
    internal bool AwaitsHit { get; set; }

    private static BattleManage Manager => BattleManage.Running;

    private static IBattleCanvas Canvas => BattleUIManage.Running.Canvas;

    public override void InitUnitLogic(UnitLogic unitLogic)
    {
        base.InitUnitLogic(unitLogic);

        // This energy is never used, because each wave sets it anew. But without the random number, the battles that tests repeat
        // by their seeds would change.
        unitLogic.InitEnergy(unitLogic.maxSpeedTime * Chance.Range(0.01f, 0.2f));
        ShownHp = unitLogic.hp;

        // The silent figure stays if the stage fails to make one.
        Figure = new SilentFigure(this);
        ShowGuard.Try(() => Figure = Manager.Stage.CreateFigure(this));
    }

    /// <summary>Lets the figure walk to its place, once. The opening may call this before the wave is set up.</summary>
    public void WalkOn()
    {
        if (arrivesAt is not null) return;
        arrivesAt = Clock.Time + BattlePace.Entry + Owner.SiblingIndex * BattlePace.EntryGap;
        ShowGuard.Try(Figure.Enter);
    }

    /// <summary>Lets the unit take part in the wave. Its bars appear, and its figure walks on if it hasn't yet.</summary>
    public void EnterStage()
    {
        WalkOn();
        if (HasEntered) return;
        HasEntered = true;
        ShowGuard.Try(() => Canvas.AddUnit(this));
    }

    /// <summary>Shows or hides the mark of a possible target above the unit.</summary>
    public void IsShowTopIcon(bool show, EElementalStatus status)
    {
        isTarget = show;
        if (!show) TargetStatus = EElementalStatus.UNKNOWN;
        else if (IsFriend) TargetStatus = EElementalStatus.GOOD;
        else TargetStatus = status;
    }

    public void SetHpBar(int increment, EElementalStatus status) => SetHpBar(new HpChange(increment, status));

    public void SetHpBar(HpChange change)
    {
        ShownHp = Math.Clamp(ShownHp + change.Amount, 0, Math.Max(mUnitLogic.maxHP, 0));
        ShowGuard.Try(() => Figure.ShowHpChange(change));
        ShowGuard.Try(() => Canvas.ShowHpChange(this, change));
        Manager.SetUnitsTotalHp();
    }

    /// <summary>Lengthens the running cool-downs of a hero's skills by some seconds. A negative number shortens them.</summary>
    public void ChangeWaitCDSkillTime(int delta)
    {
        if (mUnitLogic is not HeroLogic) return;
        foreach (var skill in mUnitLogic.UnitSkillList().Where(skill => skill.nowCDTime > 0)) skill.ChangeCDTime(delta);
    }

    public void PlayWinAnimation(Action? finished)
    {
        var isLastWave = Manager.battleData.IsLastWave;
        ShowGuard.Try(() => Figure.Win(isLastWave));
        if (finished is not null) Manager.Delay(finished, BattlePace.CheerAfter(isLastWave));
    }

    public void Reset()
    {
        RemoveAllBuffs();
        IsShowTopIcon(show: false, EElementalStatus.UNKNOWN);
        mUnitLogic.ClearEnergy();
    }

    /// <summary>
    /// Shows the unit's real HP, and its death. They may have changed without a hit: by poison, or because the battle was given
    /// up.
    /// </summary>
    internal void FollowUnit()
    {
        if (AwaitsHit || !HasEntered) return;
        ShownHp = mUnitLogic.hp;
        if (!HasFallen && mUnitLogic.IsDead) Fall();
    }
}
