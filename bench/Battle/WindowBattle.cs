using Yorunami.Client;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// A drawn battle with its HUD in a window: four awakened heroes in the last district, automatic with union skills, at speed 3.
/// </summary>
internal sealed class WindowBattle : IDisposable
{
    public const int FullestQuest = 110709, BossQuest = 110710;

    private const int Level = 70, TopSpeed = 2, LeadIn = 4, FramesToSettle = 90;
    private const double FrameMilliseconds = 1000.0 / 60;

    private static readonly int[] Heroes = [100713, 200713, 300714, 500713];

    private readonly HeadlessHost host = new();
    private readonly HostWindow window = new(Windows.Options);
    private readonly Action<double> runFrame;

    // How long the game has taken for the last frame, without the wait for the display.
    private double ownMilliseconds;

    public WindowBattle(int quest)
    {
        runFrame = seconds => ownMilliseconds = Timing.Once(() => host.StepAsWindow(seconds));

        // In the game all code is compiled long before the first battle begins.
        var warmUp = CodeWarmUp.Start(typeof(ClientProgram).Assembly);
        BattleTheatre.Open();
        Describe(quest);

        // In the game a battle is never the first screen with letters, so the display has their shader already.
        var caption = new SceneObject("Loading", SceneConstant.UIContainer).Add<Text>();
        caption.Value = "…";
        Step();
        caption.Owner.Destroy();
        warmUp.Wait();

        // Soon after its last work the compiler stops everything once. In the game this happens while the title is shown.
        for (var frame = 0; frame < FramesToSettle; frame++) RestAfter(Timing.Once(Step));
    }

    private static BattleManage? Manager => BattleManage.GetInstance();

    /// <summary>Says which quest is to be played, with the four heroes.</summary>
    public static void Describe(int quest) => BattleSetUp.Quest(quest, BattleSetUp.Team(Level, Heroes));

    /// <summary>The milliseconds that the replay of the boss quest's first full picture takes.</summary>
    public static double BareFrame()
    {
        using var battle = new WindowBattle(BossQuest);
        battle.Load();
        var replay = new BareReplay();
        replay.Record();
        return Timing.Milliseconds(replay.Show, samples: 50);
    }

    /// <summary>
    /// Waits for the rest of a sixtieth of a second, as the game does. Faster frames would each have less to do, and the
    /// processors would never rest.
    /// </summary>
    public static void RestAfter(double milliseconds) =>
        Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, FrameMilliseconds - milliseconds)));

    /// <summary>Opens the battle's scene, and runs frames until map, units and HUD have been drawn.</summary>
    public void Load()
    {
        Resources.Find<Template>($"Scenes/{SceneEnum.Battle}")!.CopyAsScene();
        Resources.ReleaseUnused();
        while (Manager?.enemyTroops?.GetHeros().Count is null or 0) Step();
    }

    /// <summary>Plays the battle to its end, and returns what each frame has cost.</summary>
    /// <param name="skipped">How many frames pass after each one that is returned, without being drawn or measured.</param>
    public IEnumerable<Frame> Play(int skipped = 0)
    {
        var battle = BattleData.GetInstance();
        Manager!.GameSpeedUp(TopSpeed);
        while (!Manager.isGameOver)
        {
            Command(Manager);
            var milliseconds = Timing.Once(Step);
            RestAfter(milliseconds);

            // The count goes past the last wave when that is won.
            yield return new Frame(Math.Min(battle.stageDataOfIndex, battle.battleNum - 1), milliseconds, ownMilliseconds);
            if (skipped > 0) Skip(skipped);
        }
    }

    public void Dispose() => host.Dispose();

    // Switches the automatic mode on where the battle allows it, and fires union skills.
    private static void Command(BattleManage manager)
    {
        if (manager is { gamePause: false, Queue: not null, battleOperationMode: not EBattleOperationMode.AUTOMATIC_MODE })
            manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        UnionAutomat.Fire(manager);
    }

    private void Step() => window.Step(runFrame);

    // Lets frames pass that don't count.
    private void Skip(int frames)
    {
        window.IsDrawing = false;
        host.StepFrames(frames - LeadIn);
        window.IsDrawing = true;

        // The last ones are drawn: they bring what is new to the display, and the processors back to their pace.
        for (var i = 0; i < LeadIn; i++) RestAfter(Timing.Once(Step));
    }

    /// <summary>What a frame has cost.</summary>
    /// <param name="OwnMilliseconds">The time that the game has taken, without the wait until the display has drawn.</param>
    public readonly record struct Frame(int Wave, double Milliseconds, double OwnMilliseconds);
}
