namespace Yorunami.Client;

/// <summary>
/// Runs the two battles of the tutorial. Its guide steers them: in the first one heroes join later, and only the touches that the
/// guide asks for work. Seed and targets are fixed, so that the battles always go the same way.
/// </summary>
public sealed class TutorialBattleManage : StoryBattleManage
{
    private const int Seed = 123;

    private static readonly PerHost<int[]> NextHide = new(() => []);

    private readonly List<UnitLogic> hiddenHeroes = [];
    private SeededRandom? buffRolls;
    private bool isHeldByGuide;

    public static TutorialBattleManage? Inst => GetInstance() as TutorialBattleManage;

    /// <summary>Whether all touches work, as in any other battle.</summary>
    public bool freeOp { get; set; }

    /// <summary>
    /// The UI names of the units that the guide has asked the player to touch. Each can be touched once, even during a pause.
    /// </summary>
    public List<string> canSelectUnit { get; } = [];

    /// <summary>
    /// Whether the battle is paused. If the guide sets this, animations go on during the pause, and the beginning of a wave
    /// doesn't end it.
    /// </summary>
    public bool pause
    {
        get => gamePause;
        set
        {
            isHeldByGuide = value;
            gamePause = value;
        }
    }

    /// <summary>Whether a story scene is playing over the battle.</summary>
    public bool IsYanOn
    {
        get;
        set
        {
            field = value;
            SwitchEnergy();
        }
    }

    /// <summary>Whether the units gain energy.</summary>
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

    /// <summary>Keeps the heroes with these ids of the unit table out of all waves that begin from now on.</summary>
    public static void HideHero(int[] ints)
    {
        NextHide.Value = ints;
        Log.LogInfo("HideHero", string.Join(',', ints));
    }

    public BattleHeroBase GetUnit(string key) => allUnitTroops[key];

    public override void GamePause(bool isPause)
    {
        base.GamePause(isPause);
        gamePause = isPause || isHeldByGuide;
    }

    public void Unpaused(Action touch)
    {
        var wasPaused = gamePause;
        gamePause = false;
        touch();
        gamePause = wasPaused;
    }

    /// <summary>
    /// There is one generator for the whole wave. If each action had its own, as in other battles, all actions would have the
    /// same luck, because they have the same seed.
    /// </summary>
    public override SeededRandom RollsToLayBuffs(BattleItem battleItem) => buffRolls ??= base.RollsToLayBuffs(battleItem);

    protected override void InitBattle()
    {
        buffRolls = null;
        base.InitBattle();
    }

    // Lets the heroes join that were hidden in the last wave, and hides those of NextHide. A hidden hero counts as dead until
    // StartWaiting brings it back.
    protected override List<UnitLogic> FightersOf(BattleTroops side)
    {
        var fighters = base.FightersOf(side);
        if (side.IsFriend)
        {
            hiddenHeroes.ForEach(hero => hero.StartWaiting());
            hiddenHeroes.Clear();
            hiddenHeroes.AddRange(fighters.Where(hero => !hero.IsDead && NextHide.Value.Contains(hero.unitData.mUnitId)));
            hiddenHeroes.ForEach(hero => hero.Kill());
        }

        return [.. fighters.Except(hiddenHeroes)];
    }

    protected override void EndOpening() => gamePause = isHeldByGuide;

    protected override void InitUnitEnergy()
    {
        Log.Warning("新手战斗不初始化魔灵能量");
        SwitchEnergy();
    }

    // Only the team bars of other modes need the total HP. Instead, this tells the guide that the wave's title has ended.
    protected override void InitAllUnitsTotalHp(List<UnitLogic> friendList, List<UnitLogic> enemyList) =>
        EngineEventManager.Post(EngineEventType.BattleTitleShowEnd);

    // The heroes walk on with the title only in the first wave. In the second wave, the story introduces the new heroes first.
    protected override void WalkOn()
    {
        enemyTroops.WalkOn();
        if (battleData.stageDataOfIndex == 0) friendTroops.WalkOn(notInArr: NextHide.Value);
    }

    protected override void UnitInToStage()
    {
        Log.Warning("battleData.stageDataOfIndex:", battleData.stageDataOfIndex);
        enemyTroops.UnitInToStage();

        // Without force, a side enters the stage only once, in its first wave. But new heroes join in the second wave, so the
        // side has to enter again.
        var isSecondWave = battleData.stageDataOfIndex == 1;
        friendTroops.UnitInToStage(notInArr: NextHide.Value, force: isSecondWave);
    }

    protected override BattleItem CreateBattleItem() => new(Seed);

    protected override void ExecuteAttack(BattleItem battleItem)
    {
        base.ExecuteAttack(battleItem);
        EngineEventManager.Post(EngineEventType.OnExecuteAttack, battleItem);
    }

    protected override void SetDefaultTarget() => MarkAsTarget(enemyTroops.SetDefaultTarget(BattleTroops.LastSlot));

    // Enemies attack the first hero, and the heroes' helpful skills go to the first hero too.
    protected override void SetSpecifieDefender(UnitLogic unitLogic)
    {
        var firstHero = friendTroops.GetHeros()[0].mUnitLogic;
        var typeThatAimsAtHeroes = unitLogic.IsFriendSide ? ESkillTargetType.FRIEND : ESkillTargetType.RIVAL;
        if (unitLogic.currentSkill is { } skill && skill.TargetType == typeThatAimsAtHeroes && !firstHero.IsDead)
        {
            skill.AddSelectedTarget(firstHero);
        }
        else
        {
            base.SetSpecifieDefender(unitLogic);
        }
    }

    protected override void SelectUnitEvent(EngineEvent engineEvent) =>
        TakeTouch(TouchedName(engineEvent), () => base.SelectUnitEvent(engineEvent));

    // If the guide has allowed the first of the possible targets, the player can touch any of them.
    protected override void SelectDefender(UnitLogic unitLogic, List<UnitLogic> unitLogics, string eventType) =>
        TakeTouch(unitLogics.FirstOrDefault()?.unitUIName ?? "", () => base.SelectDefender(unitLogic, unitLogics, eventType));

    // Unlike a hero, an enemy whom the guide has allowed can be touched during a pause even with freeOp.
    protected override void SelectDefaultDefenderTagertEvent(EngineEvent e)
    {
        var isTaken = TakeAllowedTouch(TouchedName(e), () => base.SelectDefaultDefenderTagertEvent(e));
        if (!isTaken && freeOp) base.SelectDefaultDefenderTagertEvent(e);
    }

    private void TakeTouch(string unitName, Action touch)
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
