/*
 * Redirects the inherited scale tween from the view's own transform to target.
 */
namespace Yorunami.Client;

[Unused("Every view scales itself")]
public sealed class ScaleViewAtTargetAnimation : ScaleViewAnimation
{
    [Wired] public Transform target = null!;

    protected override Transform Scaled => target;
}
