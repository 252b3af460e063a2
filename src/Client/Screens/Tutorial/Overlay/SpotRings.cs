namespace Yorunami.Client;

/// <summary>The rim of the spot that stays light in the dimmed screen, and the rings that grow out of it and fade.</summary>
public sealed class SpotRings : Component
{
    private const float RingSeconds = 1.2f, RingGrowth = 34, RadiusGrowthPerRingGrowth = 0.4f;

    private const float LeastRingCornerRadius = 20, RimGlowBeyondSpot = 22;
    private const float SizeOfWholeCorners = 60;

    [Wired] public Image rim = null!;
    [Wired] public List<Image> rings = [];

    /// <summary>
    /// The scale of the corners of a spot. It is 1, or less for a small spot, in which the corners would otherwise meet.
    /// </summary>
    public static float CornerScale(Vector2 spot) => Math.Min(1, Math.Min(spot.X, spot.Y) / SizeOfWholeCorners);

    protected override void OnLateFrame()
    {
        var cornerScale = CornerScale(Transform.Size);
        rim.Transform.SetOffsets(new Vector2(-RimGlowBeyondSpot * cornerScale), new Vector2(RimGlowBeyondSpot * cornerScale));
        rim.SliceScale = cornerScale;
        for (var i = 0; i < rings.Count; i++)
        {
            var headStart = (double)i / rings.Count;
            var share = (float)((Clock.UnscaledTime / RingSeconds + headStart) % 1);
            var growth = RingGrowth * share;
            rings[i].Transform.SetOffsets(new Vector2(-growth), new Vector2(growth));
            rings[i].Alpha = 1 - share;

            var radiusGrowth = RadiusGrowthPerRingGrowth * growth;
            rings[i].SliceScale = cornerScale * (1 + radiusGrowth / LeastRingCornerRadius);
        }
    }
}
