namespace Yorunami.Client;

/// <summary>The lit spot's rim, and rings that grow out of it, evenly spaced, and fade on their way.</summary>
public sealed class SpotRings : Component
{
    private const float Seconds = 1.2f, Way = 34, CornerRadius = 20, Glow = 22, SizeOfWholeCorners = 60;

    [Wired] public Image rim = null!;
    [Wired] public List<Image> rings = [];

    /// <summary>Below 1 around something small, whose corners would else meet.</summary>
    public static float CornerScale(Vector2 spot) => Math.Min(1, Math.Min(spot.X, spot.Y) / SizeOfWholeCorners);

    protected override void OnLateFrame()
    {
        var corner = CornerScale(Transform.Size);
        rim.Transform.SetOffsets(new Vector2(-Glow * corner), new Vector2(Glow * corner));
        rim.SliceScale = corner;
        for (var i = 0; i < rings.Count; i++)
        {
            var share = (float)((Clock.UnscaledTime / Seconds + (double)i / rings.Count) % 1);
            var grown = new Vector2(Way * share);
            rings[i].Transform.SetOffsets(-grown, grown);
            (rings[i].Alpha, rings[i].SliceScale) = (1 - share, corner * (1 + 0.4f * grown.X / CornerRadius));
        }
    }
}
