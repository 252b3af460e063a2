namespace Yorunami.Client;

// The opening of a wave: first its title is shown, then the units are set up.
public abstract partial class BattleManage
{
    /// <summary>The views of all units in the present wave, by the units' UI names.</summary>
    public Dictionary<string, BattleHeroBase> allUnitTroops { get; private set; } = [];

    protected IEnumerable<BattleHero> UnitViews => allUnitTroops.Values.OfType<BattleHero>().Where(view => view != null);

    /// <summary>Called when a unit's HP bar has changed. Modes that show the HP of a whole team update that here.</summary>
    public virtual void SetUnitsTotalHp()
    {
    }

    /// <summary>
    /// Pauses the battle for the wave's title. The class of the mode shows the title, and calls <see cref="PlayCutinCallBack"/>
    /// after it.
    /// </summary>
    protected virtual void PlayCutin()
    {
        gamePause = true;

        // An earlier boss or live match may have kept the actions from moving the camera.
        Settings.isCameraEffectOpen = true;
        Settings.isSkillCameraEffectOpen = true;
        WalkOn();
    }

    /// <summary>
    /// Lets the units walk on while the wave's title is shown. If a boss is among the enemies, they come only after its warning.
    /// </summary>
    protected virtual void WalkOn()
    {
        if (!battleData.isBossBattle) enemyTroops.WalkOn();
        friendTroops.WalkOn();
    }

    protected virtual void PlayCutinCallBack()
    {
        ShowGuard.Try(Stage.EnableCamera);
        InitBattle();
        if (battleData.isBossBattle) PlayBossInStageShow();
        else EndOpening();

        // Usually a death is what ends a wave. But this one may have no enemies, or the player may have given up already.
        Queue?.EndIfDecided();
    }

    /// <summary>Shows the entrance of the boss, and then calls <see cref="EndOpening"/>.</summary>
    protected virtual void PlayBossInStageShow() => EndOpening();

    protected virtual void EndOpening() => gamePause = false;

    protected virtual void InitBattle()
    {
        enemyTroops.InitOnce();
        friendTroops.InitOnce();
        battleContext = new BattleContext(); // It takes its troops from the queue, which the next line makes.
        InitBattleQueueMange();

        // This removes all buffs and empties the energy bars. So the units get their energy and passive skills only after it.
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

    /// <summary>The units of a side that take part in the wave, in the order in which they get their turns.</summary>
    protected virtual List<UnitLogic> FightersOf(BattleTroops side) => side.GetHeroBusinessList();

    /// <summary>
    /// Lets each unit begin as if its bar had been filling for the time that the fastest unit needs. So only the fastest unit
    /// begins with a full bar.
    /// </summary>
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

    /// <summary>The HP that each side has left, and the maximum HP that it had at the start of the wave.</summary>
    protected (TroopsHp Friend, TroopsHp Enemy) GetTroopsHp() => (
        new TroopsHp(battleContext.frendTroops.Sum(unit => unit.hp), battleContext.frendTotalHP),
        new TroopsHp(battleContext.enemyTroops.Sum(unit => unit.hp), battleContext.enemyTotalHP));

    /// <summary>Shows the units' bars. Units that haven't walked on with the title do so now.</summary>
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
