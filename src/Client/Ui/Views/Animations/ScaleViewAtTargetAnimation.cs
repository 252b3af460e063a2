namespace Yorunami.Client;

/// <summary>Scales another object than its own.</summary>
public sealed class ScaleViewAtTargetAnimation : ScaleViewAnimation
{
    [Wired] public Transform target = null!;

    protected override Transform Scaled => target;
}
