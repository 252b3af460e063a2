namespace Yorunami.Bench;

/// <summary>A frame of 10,000 objects with an empty step, beside as many plain calls.</summary>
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
