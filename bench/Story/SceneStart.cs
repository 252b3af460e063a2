namespace Yorunami.Bench;

/// <summary>The wait for a story scene's first picture, beside a frame that only clears the window.</summary>
internal sealed class SceneStart : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(300);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var host = Windows.OpenHost(WindowScene.ProfileFolder);
        var scene = new WindowScene(host);
        return Timing.Once(scene.Begin);
    }

    public override double Baseline() => WindowBattle.BareFrame();
}
