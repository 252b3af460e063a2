namespace Yorunami.Client;

/// <summary>Scales another object than the view itself.</summary>
[Unused("Every view scales itself")]
public sealed class ScaleViewAtTargetAnimation : ScaleViewAnimation
{
    [Wired] public Transform target = null!;

    protected override Transform Scaled => target;
}
