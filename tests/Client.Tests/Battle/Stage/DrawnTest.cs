namespace Yorunami.Client.Tests;

/// <summary>The base of tests that look at a drawn battle, with the game's own tables and art.</summary>
public abstract class DrawnTest : ClientTest
{
    protected const int Homura = 100713, Minamo = 200711, Suzuna = 300711, Akari = 400711, Yoru = 500711;

    protected DrawnTest() => BattleTheatre.Open();

    protected static DrawnStage Stage => (DrawnStage)BattleManage.Running.Stage;

    protected static IEnumerable<UnitFigure> Side(bool isFriend) => Stage.Figures.Where(figure => figure.IsFriend == isFriend);

    protected static Figure ModelOf(UnitFigure unit) => unit.Unit.unit3DModel!.Figure;

    protected static List<string> EffectsShown() =>
        Stage.Owner.GetAllInTree<ParticleEffect>().ConvertAll(effect => effect.Effect);

    protected HeadlessBattle Start(int quest, int level, params int[] heroes)
    {
        BattleSetUp.Quest(quest, BattleSetUp.Team(level, heroes));
        return BattleTheatre.Start(Host);
    }

    /// <summary>Starts a battle and halts it when everybody has entered. The player's units wait for orders.</summary>
    protected HeadlessBattle StartManual(int quest, int level, params int[] heroes)
    {
        var battle = Start(quest, level, heroes).Begin();
        battle.Manager.SetAutomatic(EBattleOperationMode.MANUAL_MODE);
        battle.Manager.gamePause = true;
        Host.Run(4);
        return battle;
    }

    protected void Tap(UnitFigure unit)
    {
        InputFeed.Tap(Stage.Camera.Lens.WorldToScreen(unit.Home + new Vector3(0, unit.Height / 2, 0)).AsVector2());
        Host.StepFrames(4);
    }

    protected void Shot(string name)
    {
        if (Environment.GetEnvironmentVariable("YORUNAMI_SHOTS") == "1")
            Host.TakePicture(Path.Combine(Folders.Shots, $"stage-{name}.png"));
    }
}
