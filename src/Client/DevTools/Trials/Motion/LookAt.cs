namespace Yorunami.Client;

public sealed class LookAt : Component
{
    /// <summary>Whether the object is being turned.</summary>
    public bool test;
    public SceneObject? target;

    /// <summary>The point in the world to turn to if there is no target.</summary>
    public Vector3 orientation;

    protected override void OnFrame()
    {
        if (!test) return;

        var point = target != null ? target.Transform.Position : orientation;
        var localPoint = Transform.Parent?.ToLocal(point) ?? point;
        Transform.LocalAngles = Angles.Towards(localPoint - Transform.LocalPosition);
    }
}
