namespace Yorunami.Bench;

/// <summary>The time of a frame with 10,000 objects that do nothing in it. The baseline is as many plain calls.</summary>
internal sealed class TenThousandObjects : Benchmark
{
    private const int Count = 10_000;

    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1);

    public override double Ours()
    {
        using var host = new HeadlessHost();
        for (var i = 0; i < Count; i++) new SceneObject("idler").Add<Idler>();
        return Timing.Milliseconds(() => host.Step());
    }

    public override double Baseline()
    {
        var steps = Enumerable.Range(0, Count).Select(_ => new Action(new Idler().Idle)).ToArray();
        return Timing.Milliseconds(() => Array.ForEach(steps, step => step()));
    }

    private sealed class Idler : Component
    {
        public void Idle() { }

        protected override void OnFrame() => Idle();
    }
}
