/*
 * Spins a picture by 2 degrees per frame, a full turn in 180 frames.
 */
namespace Yorunami.Client;

public sealed class WaittingCircleOnlyControl : Component
{
    private const float DegreesPerFrame = -2;

    [Wired] public Image imgCircle = null!;

    protected override void OnFrame() => imgCircle.Transform.LocalAngles += new Vector3(0, 0, DegreesPerFrame);
}
