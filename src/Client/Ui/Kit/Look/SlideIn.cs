namespace Yorunami.Client;

/// <summary>
/// Lets a part of a screen slide in from the nearest edge whenever it is shown. It doesn't fade in: that would only look slow.
/// </summary>
public sealed class SlideIn : Shift
{
    private const float Distance = 40, Seconds = 0.22f, SecondsApart = 0.03f;

    // The longest time that a frame counts for, in seconds. The frame that builds a screen may take much longer, and the movement
    // would be over before anything is seen.
    private const float LongestStep = 1 / 30f;

    private const float SecondsUnderLeavingCurtain = 0.12f;

    private float time;

    // The direction from which the part comes. Null until it is first drawn.
    private Vector2? from;

    /// <summary>The number of this part among those of the screen, from 0. Each starts a little after the one before.</summary>
    public int Turn { get; set; }

    protected override Vector2 Offset
    {
        get
        {
            var remaining = 1 - Math.Clamp(time / Seconds, 0, 1);
            if (remaining <= 0) return default;

            // Before the part is first drawn, a layout may still move it.
            from ??= TowardsNearestEdge();

            // The square lets the part slow down as it comes to its place.
            return ToPixels(from.Value * Distance * remaining * remaining);
        }
    }

    protected override void OnEnabled()
    {
        var isCovered = SceneConstant.changePageLoading is { IsRunning: true };
        var wait = Turn * SecondsApart + (isCovered ? SecondsUnderLeavingCurtain : 0);
        time = -wait;
        from = null;
    }

    protected override void OnLateFrame()
    {
        // While the curtain waits for the new screen to be complete, the time stands still.
        if (time >= Seconds || SceneConstant.changePageLoading is { curtain.IsStaying: true }) return;
        time += Math.Min(Clock.UnscaledDelta, LongestStep);
    }

    private Vector2 TowardsNearestEdge()
    {
        var place = Transform.ScreenRect.Centre / Screen.Size - new Vector2(0.5f);
        var isSide = Math.Abs(place.X) > Math.Abs(place.Y);
        return isSide ? new Vector2(Math.Sign(place.X), 0) : new Vector2(0, place.Y > 0 ? 1 : -1);
    }
}
