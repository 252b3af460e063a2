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
    private double ownMilliseconds;

    public WindowBattle(int quest)
    {
        runFrame = seconds => ownMilliseconds = Timing.Once(() => host.StepAsWindow(seconds));

        // In the game this is long over when the first battle begins.
        var warmUp = CodeWarmUp.Start(typeof(ClientProgram).Assembly);
        BattleTheatre.Open();
        Describe(quest);

        // Nor is a battle the first screen with letters: the display has their shader.
        var caption = new SceneObject("Loading", SceneConstant.UIContainer).Add<Text>();
        caption.Value = "…";
        Step();
        caption.Owner.Destroy();
        warmUp.Wait();

        // Soon after its last work the compiler stops everything once. In the game that is over with the title.
        for (var frame = 0; frame < FramesToSettle; frame++) RestAfter(Timing.Once(Step));
    }

    private static BattleManage? Manager => BattleManage.GetInstance();

    public static void Describe(int quest) => BattleSetUp.Quest(quest, BattleSetUp.Team(Level, Heroes));

    /// <summary>The replay of the boss quest's first full picture.</summary>
    public static double BareFrame()
    {
        using var battle = new WindowBattle(BossQuest);
        battle.Load();
        var replay = new BareReplay();
        replay.Record();
        return Timing.Milliseconds(replay.Show, samples: 50);
    }

    /// <summary>Keeps the game's own pace: faster frames would each have less to do, on processors that never rest.</summary>
    public static void RestAfter(double milliseconds) =>
        Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, FrameMilliseconds - milliseconds)));

    /// <summary>From the scene's first moment until map, units and HUD have been drawn.</summary>
    public void Load()
    {
        Resources.Find<Template>($"Scenes/{SceneEnum.Battle}")!.CopyAsScene();
        Resources.ReleaseUnused();
        while (Manager?.enemyTroops?.GetHeros().Count is null or 0) Step();
    }

    /// <summary>Every frame until the battle is over.</summary>
    /// <param name="skipped">So many frames pass unseen after each that counts.</param>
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

    private static void Command(BattleManage manager)
    {
        if (manager is { gamePause: false, Queue: not null, battleOperationMode: not EBattleOperationMode.AUTOMATIC_MODE })
            manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        UnionAutomat.Fire(manager);
    }

    private void Step() => window.Step(runFrame);

    // The last of them are drawn: they bring what is new to the display, and the processors back to their pace.
    private void Skip(int frames)
    {
        window.IsDrawing = false;
        host.StepFrames(frames - LeadIn);
        window.IsDrawing = true;
        for (var i = 0; i < LeadIn; i++) RestAfter(Timing.Once(Step));
    }

    /// <param name="OwnMilliseconds">Without the wait until the display has drawn what the game has given it.</param>
    public readonly record struct Frame(int Wave, double Milliseconds, double OwnMilliseconds);
}
