namespace Yorunami.Client;

/// <summary>Lets its object fly to a target.</summary>
public sealed class EffectSettings : Component
{
    public SceneObject? Target;

    /// <summary>
    /// Whether the object follows a moving target. Otherwise it flies to where the target was when the flight began.
    /// </summary>
    public bool IsHomingMove;

    /// <summary>The speed in world units a second.</summary>
    public float MoveSpeed;

    private SceneObject? aimedAt;
    private Vector3 destination;

    /// <summary>Raised when the object arrives at its target, and in every frame in which it stays there.</summary>
    public event EventHandler? EffectDeactivated;

    protected override void OnEnabled() => aimedAt = null;

    protected override void OnFrame()
    {
        if (Target == null) return;

        if (IsHomingMove || aimedAt != Target)
        {
            aimedAt = Target;
            destination = Target.Transform.Position;
        }

        var way = destination - Transform.Position;
        var step = MoveSpeed * Clock.Delta;
        if (way.Length() > step)
        {
            Transform.Position += Vector3.Normalize(way) * step;
            return;
        }

        Transform.Position += way;
        EffectDeactivated?.Invoke(this, EventArgs.Empty);
    }
}
