namespace Yorunami.Client;

/// <summary>A bar for HP. Gained HP fill it gradually. Lost HP stay on it in white for a moment, and then drain away.</summary>
public sealed class Gauge : Component
{
    private const float LowShare = 0.3f, HoldSeconds = 0.3f, FillPerSecond = 2.5f, DrainPerSecond = 1.2f;

    // A unit that is still alive keeps at least this share of its bar, so that the player can see it.
    private const float LeastShare = 0.04f;

    [Wired] public Image level = null!, lost = null!;
    [Wired] public Sprite full = null!, low = null!;

    // The share that the bar is to show, or null before the first share of a unit.
    private float? share;
    private float secondsToHold;

    public void Show(int now, int most) => Show(most > 0 ? (float)now / most : 0);

    /// <summary>Lets the bar move to a share from 0 to 1.</summary>
    public void Show(float newShare)
    {
        newShare = newShare > 0 ? Math.Max(newShare, LeastShare) : 0;
        if (share is null)
        {
            level.Fill = newShare;
            lost.Fill = newShare;
        }

        if (newShare < share) secondsToHold = HoldSeconds;
        share = newShare;
        level.Sprite = newShare < LowShare ? low : full;
    }

    public void SkipNextGlide() => share = null;

    protected override void OnLateFrame()
    {
        if (share is not { } target) return;
        level.Fill = Math.Min(target, level.Fill + FillPerSecond * Clock.Delta);
        secondsToHold -= Clock.Delta;
        var drained = secondsToHold > 0 ? 0 : DrainPerSecond * Clock.Delta;
        lost.Fill = Math.Max(level.Fill, lost.Fill - drained);
        lost.Enabled = lost.Fill > level.Fill;
    }
}
