namespace Yorunami.Client;

/// <summary>Lets a new ware fall onto its shelf. The wares of a shelf fall one after the other.</summary>
public sealed class DropIn : Shift
{
    private const float Height = 30, Seconds = 0.22f, SecondsApart = 0.06f;

    // The most seconds by which one frame can advance the fall. So the fall is still seen if the frame in which the shop opens is
    // long.
    private const float LongestStep = 1 / 30f;

    // The seconds since the ware began to fall. Below 0, it waits.
    private float time = Seconds;

    /// <param name="turn">The ware's place on the shelf, from 0.</param>
    public void Play(int turn)
    {
        time = -turn * SecondsApart;
        Opacity = 0;
    }

    protected override void OnLateFrame()
    {
        if (time >= Seconds) return;
        time += Math.Min(Clock.UnscaledDelta, LongestStep);
        var share = Math.Clamp(time / Seconds, 0, 1);
        Offset = new Vector2(0, Height * (1 - share * share));
        Opacity = Math.Min(share * 3, 1);
    }
}
