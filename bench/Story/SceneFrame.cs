namespace Yorunami.Bench;

/// <summary>A frame of a story scene with three figures, beside a frame that only clears the window.</summary>
internal sealed class SceneFrame : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1000.0 / 60);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var scene = new WindowScene();
        scene.Begin();
        return scene.MiddleFrameWithThreeFigures();
    }

    public override double Baseline() => WindowBattle.BareFrame();
}
