namespace Yorunami.Client;

// The opening of a wave: its title, then its set-up.
public abstract partial class BattleManage
{
    /// <summary>The views of the running wave by UI name: the enemies, the heroes, the combination units.</summary>
    public Dictionary<string, BattleHeroBase> allUnitTroops { get; private set; } = [];

    protected IEnumerable<BattleHero> UnitViews => allUnitTroops.Values.OfType<BattleHero>().Where(view => view != null);

    /// <summary>A unit's bar has changed; the modes with team bars follow it.</summary>
    public virtual void SetUnitsTotalHp()
    {
    }

    /// <summary>
    /// Holds the battle for the wave's title. The mode shows it, and calls <see cref="PlayCutinCallBack"/> at its end.
    /// </summary>
    protected virtual void PlayCutin()
    {
        gamePause = true;
        Settings.isCameraEffectOpen = true;
        Settings.isSkillCameraEffectOpen = true;
        WalkOn();
    }

    /// <summary>The units arrive under the wave's title; a boss waits for its warning.</summary>
    protected virtual void WalkOn()
    {
        if (!battleData.isBossBattle) enemyTroops.WalkOn();
        friendTroops.WalkOn();
    }

    protected virtual void PlayCutinCallBack()
    {
        ShowGuard.Start(Stage.EnableCamera);
        InitBattle();
        if (battleData.isBossBattle) PlayBossInStageShow();
        else EndOpening();

        // Nobody will fall in a wave that has no enemies, or whose heroes gave up before it began.
        Queue?.CheckOutcome();
    }

    /// <summary>Must call <see cref="EndOpening"/> when its show ends.</summary>
    protected virtual void PlayBossInStageShow() => EndOpening();

    /// <summary>The fight begins.</summary>
    protected virtual void EndOpening() => gamePause = false;

    protected virtual void InitBattle()
    {
        enemyTroops.InitOnce();
        friendTroops.InitOnce();
        battleContext = new BattleContext();
        InitBattleQueueMange();
        InitBattleContext();
        InitUnitEnergy();
        InitPassiveSkill(battleContext.frendTroops, battleContext.enemyTroops);
        InitAllUnitsTotalHp(battleContext.frendTroops, battleContext.enemyTroops);
        InitChangeNextUnitEvent();
        UnitInToStage();
        SetDefaultTarget();
        MonsterAddTouchEventForSpecifieDefender();
        SelectDefaultFriend();
    }

    protected void InitBattleQueueMange()
    {
        Queue?.DestroyNow();
        Queue = Owner.Add<BattleQueueManage>();
        Queue.Begin(FightersOf(friendTroops), FightersOf(enemyTroops));
    }

    /// <summary>The units of a side that take part in the wave, in the order in which the rules go through them.</summary>
    protected virtual List<UnitLogic> FightersOf(BattleTroops side) => side.GetHeroBusinessList();

    /// <summary>Everybody starts with as much energy as fills the fastest unit's bar.</summary>
    protected virtual void InitUnitEnergy()
    {
        var units = UnitViews.Select(view => view.mUnitLogic).ToList();
        var shortest = units.Select(unit => unit.maxSpeedTime).DefaultIfEmpty().Min();
        units.ForEach(unit => unit.InitEnergy(shortest));
    }

    protected virtual void InitAllUnitsTotalHp(List<UnitLogic> friendList, List<UnitLogic> enemyList)
    {
        battleContext.frendTotalHP = friendList.Sum(unit => unit.maxHP);
        battleContext.enemyTotalHP = enemyList.Sum(unit => unit.maxHP);
    }

    /// <summary>Each side's HP now, and at the wave's set-up.</summary>
    protected (TroopsHp Friend, TroopsHp Enemy) GetTroopsHp() => (
        new TroopsHp(battleContext.frendTroops.Sum(unit => unit.hp), battleContext.frendTotalHP),
        new TroopsHp(battleContext.enemyTroops.Sum(unit => unit.hp), battleContext.enemyTotalHP));

    protected virtual void UnitInToStage()
    {
        enemyTroops.UnitInToStage();
        friendTroops.UnitInToStage();
    }

    protected BattleHero? ViewOf(UnitLogic unit) =>
        allUnitTroops.GetValueOrDefault(unit.unitUIName) is BattleHero view && view != null ? view : null;

    private void InitBattleContext()
    {
        allUnitTroops = [];
        foreach (var view in enemyTroops.GetHeros().Concat(friendTroops.GetHeros()).Where(view => view != null))
        {
            allUnitTroops[view.mUnitLogic.unitUIName] = view;
            view.Reset();
        }

        BattleHeroBase?[] unions = [friendTroops.battleCombinationUnit, enemyTroops.battleCombinationUnit];
        foreach (var union in unions.OfType<BattleHeroBase>()) allUnitTroops.TryAdd(union.mUnitLogic.unitUIName, union);
    }

    protected readonly record struct TroopsHp(float Now, float Total)
    {
        public float Share => Now / Total;
    }
}
