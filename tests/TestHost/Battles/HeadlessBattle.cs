namespace Yorunami.TestHost;

/// <summary>Plays the battle that <see cref="BattleSetUp"/> has prepared, without a picture unless a stage is added.</summary>
public sealed class HeadlessBattle : IDisposable
{
    private const double LongestBattle = 1800;

    private readonly HeadlessHost host;
    private readonly SceneObject scene = new("Battle");
    private readonly double began = Clock.RealTime;

    /// <param name="equip">
    /// Adds components to the battle's scene that replace the silent stage, the silent canvas or the PVP connection.
    /// </param>
    public HeadlessBattle(HeadlessHost host, Action<SceneObject>? equip = null)
    {
        this.host = host;
        equip?.Invoke(scene);
        scene.Add<BattleMain>();
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.BATTLE_GAME_OVER, OnGameOver);
        host.StepFrames(2);
    }

    public BattleManage Manager => BattleManage.GetInstance()!;

    public BattleUIManage Hud => BattleUIManage.instance!;

    public List<UnitLogic> Heroes => Manager.battleContext.frendTroops;

    public List<UnitLogic> Enemies => Manager.battleContext.enemyTroops;

    /// <summary>Whether the battle was won, or null while it goes on.</summary>
    public bool? IsWon => Result?[0] as bool?;

    /// <summary>The parameters of the event that ended the battle, or null while it goes on.</summary>
    public object[]? Result { get; private set; }

    public double Seconds => Clock.RealTime - began;

    public int Actions => Manager.battleShow?.ActionCount ?? 0;

    /// <summary>The heroes' HP in per cent of their maximum.</summary>
    public int HpLeft => Heroes.Sum(hero => hero.hp) * 100 / Heroes.Sum(hero => hero.maxHP);

    /// <summary>Taps a unit: raises the event by which the touch picker would report it.</summary>
    public static void Touch(UnitLogic unit) =>
        EngineEventManager.Post(BattleManage.TouchEventOf(unit), new object[] { unit.unitUIName, Vector2.Zero });

    public void FireUnionSkill() => UnionAutomat.Fire(Manager);

    /// <summary>Plays until the first wave is set up and its title is over.</summary>
    public HeadlessBattle Begin() => Until(() => Manager is { Queue: not null, gamePause: false });

    /// <summary>Plays the battle to its end in the given style.</summary>
    /// <returns>Whether the battle was won.</returns>
    public bool Play(PlayStyle style = PlayStyle.Automatic)
    {
        var player = new StyledPlayer(style);
        var isAutomatic = style is PlayStyle.Automatic or PlayStyle.LeftAlone;
        Begin();
        Manager.SetAutomatic(isAutomatic ? EBattleOperationMode.AUTOMATIC_MODE : EBattleOperationMode.SEMI_AUTOMATIC);
        Until(() =>
        {
            if (!isAutomatic) player.Lead(this);
            if (style != PlayStyle.LeftAlone) FireUnionSkill();
            return IsWon is not null;
        });
        return IsWon == true;
    }

    /// <exception cref="TimeoutException">The condition hasn't come true in this time.</exception>
    public HeadlessBattle Until(Func<bool> condition, double seconds = LongestBattle)
    {
        var frames = (int)(seconds / HeadlessHost.FrameLength);
        if (!host.RunUntil(condition, frames)) throw new TimeoutException($"Nothing came of {seconds} s: {Describe()}");

        return this;
    }

    public void Dispose()
    {
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.BATTLE_GAME_OVER, OnGameOver);
        scene.DestroyNow();
    }

    private string Describe() => string.Join(", ", Heroes.Concat(Enemies).Select(unit => $"{unit} {unit.hp} HP {unit.status}"));

    private void OnGameOver(EngineEvent e) => Result = (object[]?)e.eventParams;
}
