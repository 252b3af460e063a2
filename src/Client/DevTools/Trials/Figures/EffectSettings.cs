namespace Yorunami.Client;

/// <summary>Flies its object to a target, and says when it has arrived.</summary>
public sealed class EffectSettings : Component
{
    public SceneObject? Target;

    /// <summary>Follows the target; else it flies to where that stood when it was aimed at.</summary>
    public bool IsHomingMove;

    /// <summary>World units a second.</summary>
    public float MoveSpeed;

    private (SceneObject Target, Vector3 Place)? aim;

    public event EventHandler? EffectDeactivated;

    protected override void OnEnabled() => aim = null;

    protected override void OnFrame()
    {
        if (Target == null) return;

        if (IsHomingMove || aim?.Target != Target) aim = (Target, Target.Transform.Position);
        var (way, step) = (aim!.Value.Place - Transform.Position, MoveSpeed * Clock.Delta);
        if (way.Length() > step)
        {
            Transform.Position += Vector3.Normalize(way) * step;
            return;
        }

        Transform.Position += way;
        EffectDeactivated?.Invoke(this, EventArgs.Empty);
    }
}
