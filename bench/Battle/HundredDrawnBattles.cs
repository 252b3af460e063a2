using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// How much the memory grows over a hundred drawn battles, once every district has been seen. The baseline is as many battles
/// without a picture.
/// </summary>
internal sealed class HundredDrawnBattles : Benchmark
{
    private const int Districts = 7, Battles = 100;

    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(5);
    public override int Rounds => 1;

    public override double Ours() => Growth(isDrawn: true);

    public override double Baseline() => Growth(isDrawn: false);

    private static double Growth(bool isDrawn)
    {
        using var host = new HeadlessHost();
        BattleTheatre.Open();
        var settled = Fight(host, Districts, isDrawn);
        return Fight(host, Battles, isDrawn) - settled;
    }

    // Plays so many battles.
    // Returns the memory that is in use after them, in MB.
    private static double Fight(HeadlessHost host, int battles, bool isDrawn)
    {
        for (var i = 0; i < battles; i++)
        {
            WindowBattle.Describe(110110 + 100 * (i % Districts));
            using var battle = isDrawn ? BattleTheatre.Start(host) : new HeadlessBattle(host);
            battle.Begin();

            // Without a window nothing is painted unless a picture is asked for.
            host.TakePicture();
            battle.Play();
        }

        host.Run(1);
        return GC.GetTotalMemory(forceFullCollection: true) / 1024.0 / 1024;
    }
}
