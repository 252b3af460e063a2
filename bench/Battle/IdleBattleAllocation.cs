using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// The bytes that a fixed step of a battle allocates while the units wait for their turns. The baseline is a step without a
/// battle.
/// </summary>
internal sealed class IdleBattleAllocation : Benchmark
{
    private const int Steps = 100;

    public override string Unit => "B";
    public override Limit Limit => Limit.Absolute(0);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var host = new HeadlessHost();
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        BattleSetUp.Quest(110110, BattleSetUp.StartingTeam());
        using var battle = new HeadlessBattle(host).Begin();
        battle.Heroes.Concat(battle.Enemies).ToList().ForEach(unit => unit.ClearEnergy());
        return BytesOfAStep(host);
    }

    public override double Baseline()
    {
        using var host = new HeadlessHost();
        return BytesOfAStep(host);
    }

    private static double BytesOfAStep(HeadlessHost host)
    {
        host.Run(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Run(Steps * Clock.FixedStep);
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Steps;
    }
}
