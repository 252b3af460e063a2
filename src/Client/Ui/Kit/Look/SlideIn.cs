namespace Yorunami.Client;

/// <summary>
/// Lets a part of a screen come in from the nearest edge whenever it is shown. It is whole from its first frame on: half clear, it
/// would only look late.
/// </summary>
public sealed class SlideIn : Shift
{
    private const float Way = 40, Seconds = 0.22f, SecondsApart = 0.03f;

    // The frame that builds a screen may be long, and the curtain takes a moment to clear it.
    private const float LongestStep = 1 / 30f, CurtainSeconds = 0.12f;

    private float time;
    private Vector2? from;

    /// <summary>Its place in the order of the screen's parts, from 0.</summary>
    public int Turn { get; set; }

    /// <summary>Told when it is drawn: a new component's first step comes a frame after its first picture.</summary>
    protected override Vector2 Offset
    {
        get
        {
            var left = 1 - Math.Clamp(time / Seconds, 0, 1);
            return left > 0 ? ToPixels((from ??= TowardsNearestEdge()) * Way * left * left) : default;
        }
    }

    protected override void OnEnabled()
    {
        var isCovered = SceneConstant.changePageLoading is { IsRunning: true };
        (time, from) = (-Turn * SecondsApart - (isCovered ? CurtainSeconds : 0), null);
    }

    protected override void OnLateFrame()
    {
        if (time >= Seconds || SceneConstant.changePageLoading is { curtain.IsStaying: true }) return;
        time += Math.Min(Clock.UnscaledDelta, LongestStep);
    }

    private Vector2 TowardsNearestEdge()
    {
        var place = Transform.ScreenRect.Centre / Screen.Size - new Vector2(0.5f);
        return Math.Abs(place.X) > Math.Abs(place.Y) ? new Vector2(Math.Sign(place.X), 0) : new Vector2(0, place.Y > 0 ? 1 : -1);
    }
}
