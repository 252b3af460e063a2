using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// The time that a minute of a boss quest takes without a picture, with its set-up. The baseline is a minute of empty frames.
/// </summary>
internal sealed class HeadlessBattleMinute : Benchmark
{
    private const int BossQuest = 110110;
    private const int Level = 10;
    private const int Minute = 60;

    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(60);

    public override double Ours()
    {
        using var host = new HeadlessHost();
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        var lengths = new List<double>();
        var milliseconds = Timing.Milliseconds(samples: 30, work: () =>
        {
            BattleSetUp.Quest(BossQuest, BattleSetUp.StartingTeam(Level), seed: lengths.Count);
            using var battle = new HeadlessBattle(host);
            battle.Play();
            lengths.Add(battle.Seconds);
        });
        return milliseconds * Minute / Timing.Median(lengths);
    }

    public override double Baseline()
    {
        using var host = new HeadlessHost();
        return Timing.Milliseconds(() => host.Run(Minute), samples: 30);
    }
}
