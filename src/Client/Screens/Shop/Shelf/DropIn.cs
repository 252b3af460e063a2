namespace Yorunami.Client;

/// <summary>Lets new goods fall onto their shelf, one after the other.</summary>
public sealed class DropIn : Shift
{
    private const float Way = 30, Seconds = 0.22f, SecondsApart = 0.06f, LongestStep = 1 / 30f;

    private float time = Seconds;

    /// <param name="turn">Its place on the shelf, from 0.</param>
    public void Play(int turn) => (time, Opacity) = (-turn * SecondsApart, 0);

    protected override void OnLateFrame()
    {
        if (time >= Seconds) return;
        time += Math.Min(Clock.UnscaledDelta, LongestStep);
        var share = Math.Clamp(time / Seconds, 0, 1);
        (Offset, Opacity) = (new Vector2(0, Way * (1 - share * share)), Math.Min(share * 3, 1));
    }
}
