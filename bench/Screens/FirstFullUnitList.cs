using Yorunami.Client;
using Yorunami.ServerRig;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// The time that the enhancement screen takes when it is opened for the first time, until its 300 units are there. Nothing is
/// drawn. The baseline is a later opening.
/// </summary>
internal sealed class FirstFullUnitList : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(100);

    public override double Ours() => Opening(1);

    public override double Baseline() => Opening(5);

    private static double Opening(int number)
    {
        var time = double.NaN;
        CodeWarmUp.Start(typeof(ClientProgram).Assembly).Wait();
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.Full);
            for (var i = 0; i < number; i++)
            {
                game.Wait(7);
                time = Timing.Once(() => OpenAndBuild(game));
                game.Tap("PanelCont/CloseBtn");
            }
        });
        return time;
    }

    private static void OpenAndBuild(Journey game)
    {
        var screen = (GrowthScreen)InstantiateController.Open(PrefabPaths.UNIT_COMPOSE_UI_PATH)!;
        while (!screen.listIsInitComplete) game.Host.Step();
    }
}
