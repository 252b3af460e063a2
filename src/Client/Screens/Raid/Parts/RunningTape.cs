namespace Yorunami.Client;

/// <summary>A warning tape with stripes that move along it.</summary>
public sealed class RunningTape : Shift
{
    private const float StripeDistanceInTapeHeights = 2;

    private float movedDistance;

    /// <summary>How far the stripes move to the right in a second.</summary>
    public float Speed { get; set; }

    protected override void OnFrame()
    {
        if (Speed == 0) return;
        movedDistance = (movedDistance + Speed * Clock.UnscaledDelta) % (Transform.Height * StripeDistanceInTapeHeights);

        // The offset doesn't turn with the tape, which hangs askew.
        var slope = float.DegreesToRadians(Transform.LocalAngles.Z);
        Offset = new Vector2(MathF.Cos(slope), MathF.Sin(slope)) * movedDistance;
    }
}
