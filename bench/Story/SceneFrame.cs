namespace Yorunami.Bench;

/// <summary>A frame of a story scene with three figures.</summary>
internal sealed class SceneFrame : SteadyFrame
{
    protected override string ProfileFolder => WindowScene.ProfileFolder;

    protected override void SetUp(WindowHost host)
    {
        var scene = new WindowScene(host);
        scene.Begin();
        scene.ShowThreeFigures();
    }
}
