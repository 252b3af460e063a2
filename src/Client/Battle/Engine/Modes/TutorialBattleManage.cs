namespace Yorunami.Client;

/// <summary>
/// A battle that the tutorial drives from outside. It is predictable: one seed, fixed targets, heroes that join later, and
/// touches only where the guide points.
/// </summary>
public sealed class TutorialBattleManage : StoryBattleManage
{
    private const int Seed = 123;

    private static readonly PerHost<int[]> NextHide = new(() => []);

    private readonly List<UnitLogic> hiddenHeroes = [];
    private SeededRandom? buffRolls;
    private bool isHeldByGuide;

    public static TutorialBattleManage? Inst => GetInstance() as TutorialBattleManage;

    /// <summary>Touches work as in any battle.</summary>
    public bool freeOp { get; set; }

    /// <summary>While guided, each name here allows one touch on that unit, even during a pause.</summary>
    public List<string> canSelectUnit { get; } = [];

    /// <summary>Holds the battle without stopping time, also past the end of a wave's opening.</summary>
    public bool pause
    {
        get => gamePause;
        set => gamePause = isHeldByGuide = value;
    }

    /// <summary>A story scene is playing over the battle.</summary>
    public bool IsYanOn
    {
        get;
        set
        {
            field = value;
            SwitchEnergy();
        }
    }

    /// <summary>Energy may grow.</summary>
    public bool globleApAdd
    {
        get;
        set
        {
            field = value;
            SwitchEnergy();
        }
    } = true;

    protected override BattleModel Model => BattleModel.TutorialUser;

    /// <summary>Keeps the heroes with these master ids out of the waves that are set up from now on.</summary>
    public static void HideHero(int[] ints)
    {
        NextHide.Value = ints;
        Log.LogInfo("HideHero", string.Join(',', ints));
    }

    public BattleHeroBase GetUnit(string key) => allUnitTroops[key];

    /// <summary>What the guide holds stays held when the game goes on.</summary>
    public override void GamePause(bool isPause)
    {
        base.GamePause(isPause);
        gamePause = isPause || isHeldByGuide;
    }

    /// <summary>Lets the battle take a touch as if it were not paused.</summary>
    public void Unpaused(Action touch)
    {
        var wasPaused = gamePause;
        gamePause = false;
        touch();
        gamePause = wasPaused;
    }

    /// <summary>All actions share one seed, so the generator runs on through the wave, as that of the hits does.</summary>
    public override SeededRandom RollsToLayBuffs(BattleItem battleItem) => buffRolls ??= base.RollsToLayBuffs(battleItem);

    protected override void InitBattle()
    {
        buffRolls = null;
        base.InitBattle();
    }

    // A hidden hero counts as dead until it joins.
    protected override List<UnitLogic> FightersOf(BattleTroops side)
    {
        var fighters = base.FightersOf(side);
        if (side.IsFriend)
        {
            hiddenHeroes.ForEach(hero => hero.status = UnitLogicActionStatus.Wait);
            hiddenHeroes.Clear();
            hiddenHeroes.AddRange(fighters.Where(hero => !hero.IsDead && NextHide.Value.Contains(hero.unitData.mUnitId)));
            hiddenHeroes.ForEach(hero => hero.status = UnitLogicActionStatus.Die);
        }

        return [.. fighters.Except(hiddenHeroes)];
    }

    protected override void EndOpening() => gamePause = isHeldByGuide;

    protected override void InitUnitEnergy()
    {
        Log.Warning("新手战斗不初始化魔灵能量");
        SwitchEnergy();
    }

    protected override void InitAllUnitsTotalHp(List<UnitLogic> friendList, List<UnitLogic> enemyList) =>
        EngineEventManager.Post(EngineEventType.BattleTitleShowEnd);

    // Heroes that join in the second wave are introduced before they come.
    protected override void WalkOn()
    {
        enemyTroops.WalkOn();
        if (battleData.stageDataOfIndex == 0) friendTroops.WalkOn(NextHide.Value);
    }

    protected override void UnitInToStage()
    {
        Log.Warning("battleData.stageDataOfIndex:", battleData.stageDataOfIndex);
        enemyTroops.UnitInToStage();
        friendTroops.UnitInToStage(NextHide.Value, force: battleData.stageDataOfIndex <= 1);
    }

    protected override BattleItem CreateBattleItem() => new(Seed);

    protected override void ExecuteAttack(BattleItem battleItem)
    {
        base.ExecuteAttack(battleItem);
        EngineEventManager.Post(EngineEventType.OnExecuteAttack, battleItem);
    }

    protected override void SetDefaultTarget() => AimAt(enemyTroops.SetDefaultTarget(-1));

    // Help and the enemies' blows all go to the first hero.
    protected override void SetSpecifieDefender(UnitLogic unitLogic)
    {
        var firstHero = friendTroops.GetHeros()[0].mUnitLogic;
        var atHeroes = unitLogic.IsFriendSide ? ESkillTargetType.FRIEND : ESkillTargetType.RIVAL;
        if (unitLogic.currentSkill is { } skill && skill.TargetType == atHeroes && !firstHero.IsDead)
        {
            skill.AddSelectedTarget(firstHero);
        }
        else
        {
            base.SetSpecifieDefender(unitLogic);
        }
    }

    protected override void SelectUnitEvent(EngineEvent engineEvent) =>
        Guide(TouchedName(engineEvent), () => base.SelectUnitEvent(engineEvent));

    protected override void SelectDefender(UnitLogic unitLogic, List<UnitLogic> unitLogics, string eventType) =>
        Guide(unitLogics.FirstOrDefault()?.unitUIName ?? "", () => base.SelectDefender(unitLogic, unitLogics, eventType));

    protected override void SelectDefaultDefenderTagertEvent(EngineEvent e)
    {
        if (!TakeAllowedTouch(TouchedName(e), () => base.SelectDefaultDefenderTagertEvent(e)) && freeOp)
            base.SelectDefaultDefenderTagertEvent(e);
    }

    private void Guide(string unitName, Action touch)
    {
        if (freeOp) touch();
        else TakeAllowedTouch(unitName, touch);
    }

    private bool TakeAllowedTouch(string unitName, Action touch)
    {
        if (!canSelectUnit.Remove(unitName)) return false;
        Unpaused(touch);
        return true;
    }

    private void SwitchEnergy() => Queue?.Enabled = globleApAdd && !IsYanOn;
}
