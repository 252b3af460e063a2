namespace Yorunami.Client;

/// <summary>Names the object at which a camera looks while its movement is tried.</summary>
public sealed class TestCameraEffect : Component
{
    public SceneObject? target;
}
