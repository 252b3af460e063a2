namespace Yorunami.Client;

/// <summary>Lets a new ware fall onto its shelf. The wares of a shelf fall one after the other.</summary>
public sealed class DropIn : Shift
{
    private const float Height = 30, Seconds = 0.22f, SecondsApart = 0.06f;

    // With a limit, the fall is still seen if the frame in which the shop opens is long.
    private const float LongestStepSeconds = 1 / 30f;

    // Below 0, the ware waits.
    private float time = Seconds;

    public void Play(int placeOnShelf)
    {
        time = -placeOnShelf * SecondsApart;
        Opacity = 0;
    }

    protected override void OnLateFrame()
    {
        if (time >= Seconds) return;
        time += Math.Min(Clock.UnscaledDelta, LongestStepSeconds);
        var share = Math.Clamp(time / Seconds, 0, 1);
        Offset = new Vector2(0, Height * (1 - share * share));
        Opacity = Math.Min(share * 3, 1);
    }
}
