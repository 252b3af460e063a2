namespace Yorunami.Client;

/// <summary>The battle HUD: what stands on it and when. An <see cref="IBattleCanvas"/> on its object draws it.</summary>
public sealed partial class BattleUIManage : GameView
{
    private static readonly PerHost<BattleUIManage?> Latest = new();

    private IBattleCanvas? canvas;

    public BattleUIManage() => arenaBloodBarPanel = new ArenaBloodBarPanel(FriendBar, EnemyBar);

    /// <summary>The HUD of the running battle; none outside a battle.</summary>
    public static BattleUIManage? instance => Latest.Value;

    public IBattleCanvas Canvas => canvas ??= Owner.GetInParents<IBattleCanvas>() ?? Owner.Add<SilentCanvas>();

    public BattleModel battleModel { get; private set; } = BattleModel.Quest;

    /// <summary>False while a versus title or a result has the screen to itself.</summary>
    public bool IsShown { get; private set; } = true;

    /// <summary>From the first wave's set-up until the battle is lost, or its last enemy has fallen.</summary>
    public bool IsFightOn => BattleManage.GetInstance() is { isGameOver: false, Queue: { } wave } battle
        && !(wave is { isGameOver: true, isAllHeroOver: false } && battle.battleData.IsLastWave);

    /// <summary>True hides the buttons that change the operation mode.</summary>
    public bool isAutoFight { get; set; }

    /// <summary>The battle is being ended by force: no pause menu, and no revival is offered.</summary>
    public bool isWaitGameOver { get; set; }

    /// <summary>Union skills used in this battle.</summary>
    public int fitSkillNum => BattleData.GetInstance().UnionSkillsUsed;

    public int BoxCount { get; private set; }

    /// <summary>2 when the player's experience boost was running as the battle began, else 1.</summary>
    public float expIncreaseRate { get; } = PlayerData.RateOfBoostUntil(DataManage.GetInstance().playerData?.expIncreaseEnd);

    public float goldIncreaseRate { get; } = PlayerData.RateOfBoostUntil(DataManage.GetInstance().playerData?.goldIncreaseEnd);

    public BattleStoryMenu Menu { get; } = new();

    /// <summary>For what is only shown in a raid.</summary>
    public RaidBossBloodBarPanel raidBossBloodBarPanel => ((RaidBattleManage)BattleManage.Running).TimeLimit;

    /// <summary>For callers that only exist during a battle.</summary>
    internal static BattleUIManage Running => instance ?? throw new InvalidOperationException("No battle HUD is open.");

    private static SkillManager SkillBar => SkillManager.GetInstance();

    public void SetBattleModel(BattleModel model)
    {
        battleModel = model;
        ShowGuard.Start(() => Canvas.SetMode(model));
    }

    public void ShowAllUI() => IsShown = true;

    public void HideAllUI() => IsShown = false;

    public void RefreshBoxNum() => BoxCount = BattleData.GetInstance().battleDropData.treasureBoxDataList.Count;

    public void ShowGetBoxEff(TreasureBoxData value)
    {
        ShowGuard.Start(() => BattleManage.Running.Stage.DropTreasureBox(value));
        ShowGuard.Start(() => Canvas.ShowTreasureBox(value));
    }

    public override void Open()
    {
        base.Open();
        Begin();
    }

    /// <summary>Opens a HUD that nobody sees, outside the stack of views.</summary>
    internal static BattleUIManage OpenUnseen(SceneObject scene)
    {
        var hud = new SceneObject("BattleUI", scene).Add<BattleUIManage>();
        hud.Show();
        hud.Begin();
        return hud;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (ReferenceEquals(instance, this))
        {
            Latest.Value = null;
            GlobalManager.GetInstance().isFight = false;
            SkillBar.ClearBar();
        }
    }

    private void ShowTitle(Action show, float seconds, Action callBack)
    {
        ShowGuard.Start(show);
        Delay(callBack, seconds);
    }

    private void Begin()
    {
        Latest.Value = this;
        GlobalManager.GetInstance().isFight = true;
        SkillBar.ClearBar();
        ListenForSkillBar();
        ListenForEnd();
        EngineEventManager.Post(EngineEventType.OnViewShow, this);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);
    }

    private void ListenForSkillBar()
    {
        Listen(EngineEventType.BATTLE_SHOW_SKILLBAR, e => SkillBar.Show((SkillStateDate?)e.eventParams));
        Listen(EngineEventType.BATTLE_HIDE_SKILLBAR, _ => SkillBar.Show(null));
        Listen(EngineEventType.BATTLE_SEL_SKILL, OnSelectSkill);
        Listen(EngineEventType.BATTLE_SET_COMBINEDSKILL_ENERGY, e => SkillBar.UnionEnergy = (int)e.eventParams!);
        Listen(EngineEventType.BATTLE_COMBINEDSKILL_USE_FAIL, _ => SkillBar.UseCombinedSkillFail());
        Listen(EngineEventType.BATTLE_COMBINEDSKILL_USE_SUCCESS, OnUnionSkillUsed);
    }

    private static void OnSelectSkill(EngineEvent e)
    {
        if (e.eventParams is object[] and [UnitLogic unit, int index])
            SkillBar.useSkill(index, index == 0 ? SkillIconType.Ordinary : SkillIconType.Skill, unit);
    }

    private void OnUnionSkillUsed(EngineEvent e)
    {
        BattleData.GetInstance().UnionSkillsUsed++;
        SkillBar.ForceResetCombinedSkillUseState();
    }
}
