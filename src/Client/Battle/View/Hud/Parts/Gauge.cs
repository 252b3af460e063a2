namespace Yorunami.Client;

/// <summary>An HP bar. What is gained fills up; what is lost stays white for a moment, and then drains.</summary>
public sealed class Gauge : Component
{
    private const float LowShare = 0.3f, HoldSeconds = 0.3f, FillPerSecond = 2.5f, DrainPerSecond = 1.2f;

    /// <summary>Whoever still stands keeps a visible rest of the bar.</summary>
    private const float LeastShare = 0.04f;

    [Wired] public Image level = null!, lost = null!;
    [Wired] public Sprite full = null!, low = null!;

    private float? share;
    private float hold;

    public void Show(int now, int most) => Show(most > 0 ? (float)now / most : 0);

    public void Show(float newShare)
    {
        newShare = newShare > 0 ? Math.Max(newShare, LeastShare) : 0;
        if (share is null) level.Fill = lost.Fill = newShare;
        if (newShare < share) hold = HoldSeconds;
        share = newShare;
        level.Sprite = newShare < LowShare ? low : full;
    }

    /// <summary>The next share is another unit's, and is shown at once.</summary>
    public void Forget() => share = null;

    protected override void OnLateFrame()
    {
        if (share is not { } target) return;
        level.Fill = Math.Min(target, level.Fill + FillPerSecond * Clock.Delta);
        hold -= Clock.Delta;
        lost.Fill = Math.Max(level.Fill, lost.Fill - (hold > 0 ? 0 : DrainPerSecond * Clock.Delta));
        lost.Enabled = lost.Fill > level.Fill;
    }
}
