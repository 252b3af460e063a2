namespace Yorunami.Client;

/// <summary>Turns its object to face another, or a point of the world.</summary>
public sealed class LookAt : Component
{
    public bool test;
    public SceneObject? target;
    public Vector3 orientation;

    protected override void OnFrame()
    {
        if (!test) return;

        var point = target != null ? target.Transform.Position : orientation;
        Transform.LocalAngles = Angles.Towards((Transform.Parent?.ToLocal(point) ?? point) - Transform.LocalPosition);
    }
}
