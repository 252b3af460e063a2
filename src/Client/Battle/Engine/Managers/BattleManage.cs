namespace Yorunami.Client;

/// <summary>
/// Runs a battle: opens each wave, carries out the actions one at a time, and ends the battle. Each mode has a class of its own
/// that overrides what is different there.
/// </summary>
public abstract partial class BattleManage : SingleMono<BattleManage>
{
    private const float SpeedPerStep = 0.5f;

    private float gameSpeedUpValue;

    public BattleData battleData { get; set; } = null!;

    public BattleContext battleContext { get; private set; } = new();

    public EBattleOperationMode battleOperationMode { get; set; }

    /// <summary>
    /// Whether the battle is paused: no unit gains energy, no action starts, and touches on units are ignored. This is also true
    /// while a message box or a menu covers the battle.
    /// </summary>
    public bool gamePause { get => field || Clock.IsHeld; set; }

    /// <summary>The speed that the player has chosen, as it was given to <see cref="GameSpeedUp"/>.</summary>
    public int saveGameSpeed { get; private set; }

    /// <summary>The number that the next buff gets.</summary>
    public int buffIndex { get; set; } = 1;

    /// <summary>The time left in the arena, in PVP or against a raid boss.</summary>
    public BattleCountdown Countdown { get; private set; } = null!;

    /// <summary>Decides whose turn it is in the present wave. Null before the first wave.</summary>
    public BattleQueueManage? Queue { get; private set; }

    public IBattleStage Stage => BattleMain.GetInstance()!.Stage;

    internal static BattleManage Running => GetInstance() ?? throw new InvalidOperationException("No battle is running.");

    protected static BattleUIManage Hud => BattleUIManage.Running;

    protected static HeroSelectedManage Markers => HeroSelectedManage.GetInstance();

    protected static GlobalManager Settings => GlobalManager.GetInstance();

    internal virtual bool IsCountdownHeld => Clock.IsHeld;

    protected EventListeners Listeners { get; } = new();

    /// <summary>The layout of the HUD in this mode.</summary>
    protected abstract BattleModel Model { get; }

    /// <summary>The name of the music for the battle, or null if the radio plays instead.</summary>
    protected virtual string? Music => battleData.isBossBattle ? BattleSounds.BossMusic : battleData.questData.bgSound;

    public static bool IsOwn(UnitLogic unit) => unit.unitData.playerId == DataManage.Player.playerId;

    /// <summary>Whether the player chooses this unit's actions. A unit that a friend has lent chooses for itself.</summary>
    public static bool IsLed(UnitLogic unit) => unit is { IsFriendSide: true, isHosting: false } && IsOwn(unit);

    /// <summary>Whether another player's client decides what this unit does, as in a live match.</summary>
    public virtual bool IsDecidedElsewhere(UnitLogic unit) => false;

    /// <summary>Sets the battle's speed: 0, 1 or 2 stand for one, one and a half and twice the usual speed.</summary>
    public void GameSpeedUp(int speed)
    {
        saveGameSpeed = speed;
        gameSpeedUpValue = (speed * SpeedPerStep + 1) * Settings.battleSpeedScale;
        SetTimeScale(gameSpeedUpValue, isPause: false);
    }

    /// <summary>
    /// Pauses the battle or lets it go on. Unlike <see cref="gamePause"/> alone, this also stops the game's time, and with it all
    /// animations.
    /// </summary>
    public virtual void GamePause(bool isPause)
    {
        gamePause = isPause;
        SetTimeScale(isPause ? 0 : gameSpeedUpValue, isPause);
    }

    /// <summary>Sets the game's time back to normal speed, but remembers the speed that the player has chosen.</summary>
    public static void ResetGameSpeedUp() => SetTimeScale(scale: 1, isPause: false);

    protected override void OnAwake()
    {
        Countdown = Owner.Add<BattleCountdown>();
        GameSpeedUp(speed: 0);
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
        BattleSounds.StopBattleMusic(questCue: battleData.questData.bgSound);

        // The next screens need the normal speed. But if the next battle has already begun, GetInstance returns it, and its speed
        // has to stay.
        if (GetInstance() is null) Clock.Scale = 1;
    }

    private static void SetTimeScale(float scale, bool isPause)
    {
        Clock.Scale = scale;
        EngineEventManager.Post(EngineEventType.TIME_SCALE_CHANGE, isPause);
    }
}
