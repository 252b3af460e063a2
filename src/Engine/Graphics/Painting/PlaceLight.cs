/*
 * Turns the lamp colours of both sides into a faint tint for bodies and a stronger one for rims,
 * both through TintOf. Multiplying and blending work on the lamp colours themselves, and the tints
 * are worked out from these at each read.
 */
namespace Yorunami.Engine;

/// <summary>
/// The light that a place casts on the figures in it: the colours of its lamps to the left and to the right.
/// </summary>
public readonly record struct PlaceLight(Color Left, Color Right)
{
    private const float LampHueInBody = 0.16f, LampHueInRim = 0.62f;

    private const float LeastBodyBrightness = 0.96f, LeastRimBrightness = 0.86f;

    public static readonly PlaceLight Plain = new(Color.White, Color.White);

    public (Color Left, Color Right) OnBodies =>
        (TintOf(Left, LampHueInBody, LeastBodyBrightness), TintOf(Right, LampHueInBody, LeastBodyBrightness));

    public (Color Left, Color Right) OnRims =>
        (TintOf(Left, LampHueInRim, LeastRimBrightness), TintOf(Right, LampHueInRim, LeastRimBrightness));

    public static PlaceLight operator *(PlaceLight light, Color tint) => new(light.Left * tint, light.Right * tint);

    public static PlaceLight Lerp(PlaceLight from, PlaceLight to, float share) =>
        new(Color.Lerp(from.Left, to.Left, share), Color.Lerp(from.Right, to.Right, share));

    private static Color TintOf(Color lamp, float share, float leastBrightness)
    {
        // Dividing by the largest channel leaves only the hue. The lower limit keeps a black lamp
        // from dividing by 0.
        var brightness = Math.Max(0.01f, Math.Max(lamp.R, Math.Max(lamp.G, lamp.B)));
        var hue = new Color(lamp.R / brightness, lamp.G / brightness, lamp.B / brightness);
        var strength = float.Lerp(leastBrightness, 1, Math.Min(1, brightness));
        // For a body, a lamp of (0.5, 0.25, 0.25) has the hue (1, 0.5, 0.5) and the strength 0.98,
        // which gives about (0.98, 0.90, 0.90).
        return Color.Lerp(Color.White, hue, share) * new Color(strength, strength, strength);
    }
}
