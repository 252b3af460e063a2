namespace Yorunami.Client;

/// <summary>
/// The spine of a battle: opens each wave, runs the actions one at a time and ends the battle. A class for each mode
/// overrides what differs. This file holds its life, its pause and its speed; the others beside it hold one concern each.
/// </summary>
public abstract partial class BattleManage : SingleMono<BattleManage>
{
    private const float SpeedPerStep = 0.5f;

    private float gameSpeedUpValue;

    public BattleData battleData { get; set; } = null!;

    /// <summary>The state of the running wave.</summary>
    public BattleContext battleContext { get; private set; } = new();

    public EBattleOperationMode battleOperationMode { get; set; }

    /// <summary>While set or covered, no energy grows, no action starts and touches on units are ignored.</summary>
    public bool gamePause { get => field || Clock.IsHeld; set; }

    /// <summary>The speed step that the player chose, from 0.</summary>
    public int saveGameSpeed { get; private set; }

    /// <summary>The running number of the next buff.</summary>
    public int buffIndex { get; set; } = 1;

    /// <summary>The time left in the arena, in PVP or against a raid boss.</summary>
    public BattleCountdown Countdown { get; private set; } = null!;

    /// <summary>The energy queue of the running wave; none before the first.</summary>
    public BattleQueueManage? Queue { get; private set; }

    public IBattleStage Stage => BattleMain.GetInstance()!.Stage;

    /// <summary>For callers that only exist during a battle.</summary>
    internal static BattleManage Running => GetInstance() ?? throw new InvalidOperationException("No battle is running.");

    protected static BattleUIManage Hud => BattleUIManage.Running;

    protected static HeroSelectedManage Markers => HeroSelectedManage.GetInstance();

    protected static GlobalManager Settings => GlobalManager.GetInstance();

    /// <summary>The time limit stands still.</summary>
    internal virtual bool IsTimeHeld => Clock.IsHeld;

    protected EventListeners Listeners { get; } = new();

    /// <summary>The HUD's layout for this mode.</summary>
    protected abstract BattleModel Model { get; }

    /// <summary>The cue that plays from the start; none leaves the player's own music on.</summary>
    protected virtual string? Music => battleData.isBossBattle ? BattleSounds.BossMusic : battleData.questData.bgSound;

    public static bool IsOwn(UnitLogic unit) => unit.unitData.playerId == DataManage.Player.playerId;

    /// <summary>The player chooses for this unit. One that a friend lends chooses for itself, in every mode.</summary>
    public static bool IsLed(UnitLogic unit) => unit is { IsFriendSide: true, isHosting: false } && IsOwn(unit);

    /// <summary>Another player's client decides what this unit does.</summary>
    public virtual bool IsDecidedElsewhere(UnitLogic unit) => false;

    /// <param name="speed">0, 1 or 2, for one, one and a half and twice the speed.</param>
    public void GameSpeedUp(int speed)
    {
        saveGameSpeed = speed;
        gameSpeedUpValue = (speed * SpeedPerStep + 1) * Settings.battleSpeedScale;
        SetTimeScale(gameSpeedUpValue, isPause: false);
    }

    public virtual void GamePause(bool isPause)
    {
        gamePause = isPause;
        SetTimeScale(isPause ? 0 : gameSpeedUpValue, isPause);
    }

    /// <summary>Back to normal time; the player's choice of speed is remembered.</summary>
    public static void ResetGameSpeedUp() => SetTimeScale(1, isPause: false);

    protected override void OnAwake()
    {
        Countdown = Owner.Add<BattleCountdown>();
        GameSpeedUp(0);
    }

    protected override void OnStart()
    {
        InitMap();
        BattleSounds.StartMusic(Music);
        StartBattle();
    }

    protected virtual void StartBattle()
    {
        battleOperationMode = EBattleOperationMode.SEMI_AUTOMATIC;
        Hud.SetBattleModel(Model);
        PlayCutin();
    }

    protected override void OnDestroyed()
    {
        Listeners.RemoveAll();
        BattleSounds.StopMusic(battleData.questData.bgSound);

        // A battle that is left while paused or sped up must not slow or hurry the screens after it.
        if (GetInstance() is null) Clock.Scale = 1;
    }

    private static void SetTimeScale(float scale, bool isPause)
    {
        Clock.Scale = scale;
        EngineEventManager.Post(EngineEventType.TIME_SCALE_CHANGE, isPause);
    }
}
