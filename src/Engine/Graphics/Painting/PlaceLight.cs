namespace Yorunami.Engine;

/// <summary>
/// The light that a place throws on whoever stands in it: the colours of its lamps to the left and to the right.
/// </summary>
public readonly record struct PlaceLight(Color Left, Color Right)
{
    /// <summary>How far a body and its bright rim take the lamps' hue, and how dark the darkest place leaves them.</summary>
    private const float BodyShare = 0.16f, RimShare = 0.62f, DarkestBody = 0.96f, DarkestRim = 0.86f;

    public static readonly PlaceLight Plain = new(Color.White, Color.White);

    public (Color Left, Color Right) OnBodies => (On(Left, BodyShare, DarkestBody), On(Right, BodyShare, DarkestBody));

    public (Color Left, Color Right) OnRims => (On(Left, RimShare, DarkestRim), On(Right, RimShare, DarkestRim));

    public static PlaceLight operator *(PlaceLight light, Color tint) => new(light.Left * tint, light.Right * tint);

    public static PlaceLight Lerp(PlaceLight from, PlaceLight to, float share) =>
        new(Color.Lerp(from.Left, to.Left, share), Color.Lerp(from.Right, to.Right, share));

    private static Color On(Color lamp, float share, float darkest)
    {
        var brightness = Math.Max(0.01f, Math.Max(lamp.R, Math.Max(lamp.G, lamp.B)));
        var hue = new Color(lamp.R / brightness, lamp.G / brightness, lamp.B / brightness);
        var strength = float.Lerp(darkest, 1, Math.Min(1, brightness));
        return Color.Lerp(Color.White, hue, share) * new Color(strength, strength, strength);
    }
}
