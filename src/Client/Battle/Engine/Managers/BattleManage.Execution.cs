namespace Yorunami.Client;

// Runs one action at a time: computes it at once, and then lets the stage show it. Until the show is over, this component is
// disabled, so that no other action starts.
public abstract partial class BattleManage
{
    // An action's hits and its buffs have the same seed. Without this mask they would also get the same random numbers.
    private const int BuffSeedMask = 0x2545F491;

    /// <summary>Null before the first wave.</summary>
    public BattleShow? battleShow { get; private set; }

    /// <summary>Whether the wave's time has run out, so that the waiting actions are dropped.</summary>
    public virtual bool IsWaveTimedOut => false;

    /// <summary>
    /// Starts the battle's random generator with the action's seed. Seeds come from the clock, so two actions in a row can have
    /// the same one. In that case the generator isn't started again, so that the second action gets other numbers.
    /// </summary>
    public virtual void SeedRandom(BattleItem battleItem) => GameRandom.InitBattleCalculateRandom(battleItem.randomSeed);

    public virtual SeededRandom RollsToLayBuffs(BattleItem battleItem) =>
        GameRandom.GetFixedRandom(battleItem.randomSeed ^ BuffSeedMask);

    /// <summary>
    /// The random generator for what a buff does between two actions. If this is null, the buff uses the battle's generator.
    /// </summary>
    public virtual SeededRandom? RollsOutsideActions(BuffLogic buff) => null;

    public bool IsAllShown => battleContext.battleItems.Count == 0 && UnitViews.All(view => !view.IsDeathUnfinished);

    public virtual void PassBuffTime(int milliseconds)
    {
        // Once a side is defeated, time stands still for buffs, so that no poison can still change the outcome.
        if (Queue is { IsASideDefeated: false }) Queue.AgeBuffs(milliseconds);
    }

    public void SetUseSkill(SkillLogic skillLogic)
    {
        skillLogic.SetUseSkill();

        // Once the player's own union skill runs, the player can choose another one. With isPVPInit it is another player's.
        var isOwnUnionSkill = skillLogic.mUnitLogic is CombinationHeroLogic { isPVPInit: false };
        if (isOwnUnionSkill) ForgetUnionSkill();
    }

    public virtual void UnitAddHP(UnitLogic unitLogic, int hp)
    {
        var wasAlive = !unitLogic.IsDead;
        unitLogic.AddHP(hp);
        if (wasAlive && unitLogic is MonsterLogic { IsDead: true }) battleData.UnitDrop(unitLogic.unitData);
    }

    protected override void OnFrame()
    {
        if (battleItemQueue.Count == 0 || gamePause || Queue is null) return;
        var next = battleItemQueue[0];
        battleItemQueue.RemoveAt(0);

        var isWaveOver = Queue.isGameOver || IsWaveTimedOut;
        var item = isWaveOver ? null : CheckBattleItemStatus(next);
        if (item is not null)
        {
            ExecuteAttack(item);
            return;
        }

        BattleQueueManage.CancelUnitBattle(next.attacker);
        if (next.attacker is not MonsterLogic) BattleQueueContinue(next);
    }

    /// <summary>
    /// Called when an action of the heroes' side was dropped instead of run. If it was a union skill, the player can choose one
    /// again.
    /// </summary>
    protected virtual void BattleQueueContinue(BattleItem battleItem)
    {
        if (battleItem.attacker == FriendUnion) FailUnionSkill(battleItem.attackerUseSkill);
    }

    protected virtual void ExecuteAttack(BattleItem battleItem)
    {
        // A union skill is paid for by its gauge, and its members keep their energy.
        if (battleItem.attacker is not CombinationHeroLogic)
            BattleQueueManage.UnitBattleStart(battleItem.attacker, battleItem.isClearEnergy);

        Enabled = false;
        battleContext.battleItems.Add(battleItem);
        try
        {
            BattleHandle.CalculateHp(battleContext);
        }
        finally
        {
            // CalculateHp may throw because of a bad table row. The action is shown even then, because only the end of the show
            // enables this component again.
            ShowBattleContext();
        }
    }

    protected void DropAllActions()
    {
        battleItemQueue.Clear();
        battleContext.battleItems.Clear();
        ForgetUnionSkill();
        Enabled = true;
    }

    private void ShowBattleContext()
    {
        var views = new UIBattleContext
        {
            battleEndFunc = ExecuteAttackCallBack,
            battleUnitAnimationEndFunc = ExecuteUnitAnimationCallBack,
        };
        views.SetUnitTroops(allUnitTroops);
        battleShow ??= Owner.Add<BattleShow>();
        battleShow.battleContext = battleContext;
        battleShow.uIBattleContext = views;
        battleShow.Show();
    }

    private void ExecuteUnitAnimationCallBack(BattleContext context, BattleItem battleItem) => AddCombinationSkillBar(battleItem);

    private void AddCombinationSkillBar(BattleItem battleItem)
    {
        var isOwnHero = battleItem.attacker is HeroLogic hero and not CombinationHeroLogic && IsOwn(hero);
        if (!isOwnHero) return;

        if (battleItem.attackerUseSkill.skillData.mSkillData is MActiveSkill skill)
            FriendUnion?.AddCombinationSkillValue(skill.combinationEnergy);
    }

    private void ExecuteAttackCallBack(BattleContext context, BattleItem battleItem)
    {
        // An action that was dropped while it was shown isn't in the list any more.
        var wasRunning = context.battleItems.Remove(battleItem);
        if (wasRunning && context.battleItems.Count == 0)
        {
            battleItem.attacker.WaitForNextTurn();
            Enabled = true;
        }

        Queue?.EndIfDecided();
    }
}
