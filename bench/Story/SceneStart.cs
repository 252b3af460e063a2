namespace Yorunami.Bench;

/// <summary>
/// The time that a scene of the story takes until its first picture. The baseline is the replay of a battle's picture.
/// </summary>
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
