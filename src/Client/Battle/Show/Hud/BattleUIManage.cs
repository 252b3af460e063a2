namespace Yorunami.Client;

/// <summary>
/// The battle's HUD: decides what is on it and when. An <see cref="IBattleCanvas"/> on the same object draws it. If that fails,
/// the <see cref="ShowGuard"/> lets the battle go on.
/// </summary>
public sealed partial class BattleUIManage : GameView
{
    private static readonly PerHost<BattleUIManage?> Latest = new();

    private IBattleCanvas? canvas;

    public BattleUIManage() => arenaBloodBarPanel = new ArenaBloodBarPanel(FriendBar, EnemyBar);

    /// <summary>The HUD of the running battle, or null outside a battle.</summary>
    public static BattleUIManage? instance => Latest.Value;

    public IBattleCanvas Canvas => canvas ??= Owner.GetInParents<IBattleCanvas>() ?? Owner.Add<SilentCanvas>();

    public BattleModel battleModel { get; private set; } = BattleModel.Quest;

    /// <summary>Whether the HUD is shown. It is hidden while a versus title or a result has the screen to itself.</summary>
    public bool IsShown { get; private set; } = true;

    /// <summary>
    /// Whether the fight is on: from the first wave's set-up until the battle is lost or the last wave's enemies have fallen. A
    /// lost live match counts as still on, because <see cref="BattleManage.isGameOver"/> is never true there.
    /// </summary>
    public bool IsFightOn
    {
        get
        {
            var battle = BattleManage.GetInstance();
            if (battle?.Queue is not { } wave || battle.isGameOver) return false;

            var isWaveWon = wave is { isGameOver: true, isAllHeroOver: false };
            return !(isWaveWon && battle.battleData.IsLastWave);
        }
    }

    /// <summary>Whether the button for the operation mode is hidden.</summary>
    public bool isAutoFight { get; set; }

    /// <summary>Whether the battle is being ended by force. Then the pause menu stays shut, and no revival is offered.</summary>
    public bool isWaitGameOver { get; set; }

    public int fitSkillNum => BattleData.GetInstance().UnionSkillsUsed;

    public int BoxCount { get; private set; }

    /// <summary>The factor on the battle's experience: 2 if the player's boost was running at its beginning, else 1.</summary>
    public float expIncreaseRate { get; } = PlayerData.RateOfBoostUntil(DataManage.GetInstance().playerData?.expIncreaseEnd);

    public float goldIncreaseRate { get; } = PlayerData.RateOfBoostUntil(DataManage.GetInstance().playerData?.goldIncreaseEnd);

    public BattleStoryMenu Menu { get; } = new();

    /// <summary>The time limit of a raid fight. In any other battle this throws.</summary>
    public RaidBossBloodBarPanel raidBossBloodBarPanel => ((RaidBattleManage)BattleManage.Running).BossPanel;

    internal static BattleUIManage Running => instance ?? throw new InvalidOperationException("No battle HUD is open.");

    private static SkillManager SkillBar => SkillManager.GetInstance();

    public void SetBattleModel(BattleModel model)
    {
        battleModel = model;
        ShowGuard.Try(() => Canvas.PrepareFor(model));
    }

    public void ShowAllUI() => IsShown = true;

    public void HideAllUI() => IsShown = false;

    public void RefreshBoxNum() => BoxCount = BattleData.GetInstance().battleDropData.treasureBoxDataList.Count;

    public void ShowGetBoxEff(TreasureBoxData value)
    {
        ShowGuard.Try(() => BattleManage.Running.Stage.DropTreasureBox(value));
        ShowGuard.Try(() => Canvas.ShowTreasureBox(value));
    }

    public override void Open()
    {
        base.Open();
        Begin();
    }

    /// <summary>Opens the HUD of a battle without a picture. It isn't one of the views on the screen.</summary>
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

        // The next battle's HUD may be open already, and has set all this for itself.
        if (!ReferenceEquals(instance, this)) return;
        Latest.Value = null;
        GlobalManager.GetInstance().isFight = false;
        SkillBar.ClearBar();
    }

    private void ShowTitle(Action show, float seconds, Action callBack)
    {
        ShowGuard.Try(show);
        Delay(callBack, seconds);
    }

    private void Begin()
    {
        Latest.Value = this;
        GlobalManager.GetInstance().isFight = true;
        SkillBar.ClearBar();
        ListenForSkillBar();
        ListenForEnd();

        // The guide of the tutorial's first battle listens on the first of these buses, and all other guides on the second.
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
            SkillBar.useSkill(index, SkillIconType.Skill, unit);
    }

    private void OnUnionSkillUsed(EngineEvent e)
    {
        BattleData.GetInstance().UnionSkillsUsed++;
        SkillBar.ForceResetCombinedSkillUseState();
    }
}
