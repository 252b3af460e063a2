namespace Yorunami.Bench;

/// <summary>The time of a frame in a scene of the story with three figures.</summary>
internal sealed class SceneFrame : SteadyFrame
{
    protected override string ProfileFolder => WindowScene.ProfileFolder;

    protected override void SetUp(RealTimeHost host)
    {
        var scene = new WindowScene(host);
        scene.Begin();
        scene.ShowThreeFigures();
    }
}
