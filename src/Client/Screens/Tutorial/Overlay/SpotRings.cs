namespace Yorunami.Client;

/// <summary>Rings that grow out of the lit spot's rim, evenly spaced, and fade on their way.</summary>
public sealed class SpotRings : Component
{
    private const float Seconds = 1.2f, Way = 34, CornerRadius = 20;

    [Wired] public List<Image> rings = [];

    protected override void OnLateFrame()
    {
        for (var i = 0; i < rings.Count; i++)
        {
            var share = (float)((Clock.UnscaledTime / Seconds + (double)i / rings.Count) % 1);
            var grown = new Vector2(Way * share);
            rings[i].Transform.SetOffsets(-grown, grown);
            (rings[i].Alpha, rings[i].SliceScale) = (1 - share, 1 + 0.4f * grown.X / CornerRadius);
        }
    }
}
