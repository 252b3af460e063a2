using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>An effect as it is written. Lengths: 100 is a world unit; angles: 0 towards the target, 90 up.</summary>
/// <param name="Element">The name of its palette; "own" leaves that to whoever plays it.</param>
/// <param name="Colours">Light, main and deep of its own, in place of a palette.</param>
/// <param name="At">The point of a figure that it belongs on.</param>
/// <param name="Shake">Strength and seconds.</param>
/// <param name="Flash">Colour, alpha and seconds.</param>
/// <param name="Hold">Seconds for which those involved stand still.</param>
/// <param name="To">The point of the target that it flies to, in an arc of the height <paramref name="Arc"/>.</param>
/// <param name="Then">The effect that follows when this one has arrived or run out.</param>
/// <param name="Answer">The effect with which its carrier answers each blow.</param>
public sealed record EffectRecipe(
    string? Element, Color[]? Colours, string At, float Time, bool Loop, string? Sound,
    Vector2? Shake, JsonElement[]? Flash, float Hold, string? To, float Arc, string? Then, string? Answer,
    EffectRecipe.Emitter[] Emit)
{
    /// <summary>
    /// <paramref name="Count"/> pieces, born over <paramref name="Over"/> seconds after a delay. Pairs are ranges.
    /// </summary>
    /// <param name="Turn">Degrees, "any", "along" (tip first) or "back" (tip last).</param>
    /// <param name="Fade">The shares of a life spent fading in and out.</param>
    /// <param name="Trail">The pieces stay where they were born while the effect moves on.</param>
    /// <param name="Orbit">The pieces circle evenly spread on an ellipse of these radii.</param>
    public sealed record Emitter(
        string Sprite, int Count, float Over, float Delay, Vector2 Offset, float Radius, Vector2 Angle, Vector2 Speed,
        float Gravity, float Drag, float Swirl, Vector2 Life, float[] Size, JsonElement Turn, float Spin, string[] Colour,
        Vector2 Fade, string Blend, bool Flat, bool Behind, bool Mirror, bool Trail, Vector2? Orbit);
}
