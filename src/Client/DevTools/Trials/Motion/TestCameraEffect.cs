namespace Yorunami.Client;

/// <summary>Marks what a trial camera move is aimed at.</summary>
public sealed class TestCameraEffect : Component
{
    public SceneObject? target;
}
