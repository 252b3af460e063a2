namespace Yorunami.Client;

// One action at a time: computed at once, then shown. The manager is disabled for the length of the show.
public abstract partial class BattleManage
{
    // Keeps the rolls that lay buffs from repeating the hit rolls of the same seed.
    private const int InstallSeedMask = 0x2545F491;

    /// <summary>The bridge to the views; none before the first wave.</summary>
    public BattleShow? battleShow { get; private set; }

    /// <summary>The wave's time has run out; what is still in line is dropped.</summary>
    public virtual bool IsWaveTimedOut => false;

    /// <summary>Starts the battle's generator for an action. The seed of the action before goes on with its sequence.</summary>
    public virtual void SeedRandom(BattleItem battleItem) => GameRandom.InitBattleCalculateRandom(battleItem.randomSeed);

    /// <summary>The generator that decides which of an action's buffs take hold.</summary>
    public virtual SeededRandom RollsToLayBuffs(BattleItem battleItem) =>
        GameRandom.GetFixedRandom(battleItem.randomSeed ^ InstallSeedMask);

    /// <summary>A generator of the buff's own for its casts between actions; none leaves it the battle's.</summary>
    public virtual SeededRandom? RollsOutsideActions(BuffLogic buff) => null;

    /// <summary>The picture has caught up with the rules: no action is under way, and whoever is down has been seen to fall.</summary>
    public bool IsAllShown => battleContext.battleItems.Count == 0 && UnitViews.All(view => !view.HasToFall);

    /// <summary>A fixed step has passed, or after a pause several. Once a side is down, no poison changes the outcome.</summary>
    public virtual void PassBuffTime(int milliseconds)
    {
        if (Queue is { IsASideDefeated: false }) Queue.AgeBuffs(milliseconds);
    }

    public void SetUseSkill(SkillLogic skillLogic)
    {
        skillLogic.SetUseSkill();
        if (skillLogic.mUnitLogic is CombinationHeroLogic { isPVPInit: false }) isCombination = false;
    }

    /// <summary>Changes a unit's HP, and books the kill when that fells an enemy.</summary>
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
        if (!Queue.isGameOver && !IsWaveTimedOut && CheckBattleItemStatus(next) is { } item)
        {
            ExecuteAttack(item);
            return;
        }

        BattleQueueManage.CancelUnitBattle(next.attacker);
        if (next.attacker is not MonsterLogic) BattleQueueContinue(next);
    }

    /// <summary>An action of the heroes' side has been dropped.</summary>
    protected virtual void BattleQueueContinue(BattleItem battleItem)
    {
        if (battleItem.attacker == FriendUnion) FailUnionSkill(battleItem.attackerUseSkill);
    }

    protected virtual void ExecuteAttack(BattleItem battleItem)
    {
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
            // Only the end of the show frees the manager, so even an action with a bad table row is shown.
            ShowBattleContext();
        }
    }

    /// <summary>Forgets every action, waiting or being shown.</summary>
    protected void DropAllActions()
    {
        battleItemQueue.Clear();
        battleContext.battleItems.Clear();
        isCombination = false;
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

    // Only the player's own heroes charge the gauge.
    private void AddCombinationSkillBar(BattleItem battleItem)
    {
        if (battleItem.attacker is HeroLogic hero and not CombinationHeroLogic && IsOwn(hero)
            && battleItem.attackerUseSkill.skillData.mSkillData is MActiveSkill skill)
        {
            FriendUnion?.AddCombinationSkillValue(skill.combinationEnergy);
        }
    }

    private void ExecuteAttackCallBack(BattleContext context, BattleItem battleItem)
    {
        if (context.battleItems.Remove(battleItem) && context.battleItems.Count == 0)
        {
            BattleQueueManage.CancelUnitBattle(battleItem.attacker);
            Enabled = true;
        }

        Queue?.CheckOutcome();
    }
}
