using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>
/// The description of an effect in the effect book. A length of 100 is one world unit. An angle of 0 points towards the target,
/// and an angle of 90 points up.
/// </summary>
/// <param name="Element">The name of the effect's palette. With "own" or null, whoever plays the effect chooses one.</param>
/// <param name="Colours">The effect's own light, main and deep tones, in place of a palette.</param>
/// <param name="At">The point of a figure at which the effect is shown.</param>
/// <param name="Time">The length of the effect in seconds. A loop begins anew after it.</param>
/// <param name="Shake">The strength and the seconds for which the camera shakes.</param>
/// <param name="Flash">The colour, alpha and seconds of a flash over the screen.</param>
/// <param name="Hold">The seconds for which the figures involved stand still.</param>
/// <param name="To">The point of the target to which the effect flies, in an arc of the height <paramref name="Arc"/>.</param>
/// <param name="Then">The effect that follows once this one has arrived or ended.</param>
/// <param name="Answer">For a lasting effect, such as a shield: the effect that follows whenever the figure is hit.</param>
public sealed record EffectRecipe(
    string? Element,
    Color[]? Colours,
    string At,
    float Time,
    bool Loop,
    string? Sound,
    Vector2? Shake,
    JsonElement[]? Flash,
    float Hold,
    string? To,
    float Arc,
    string? Then,
    string? Answer,
    EffectRecipe.Emitter[] Emit)
{
    /// <summary>
    /// A group of similar pieces of an effect. They appear one after the other, within <paramref name="Over"/> seconds.
    /// </summary>
    /// <param name="Radius">How far from <paramref name="Offset"/> the pieces may appear.</param>
    /// <param name="Angle">The two directions between which the pieces fly off, in degrees.</param>
    /// <param name="Speed">The lowest and the highest speed of the pieces.</param>
    /// <param name="Life">The shortest and the longest life of a piece, in seconds.</param>
    /// <param name="Size">The sizes through which a piece grows or shrinks during its life.</param>
    /// <param name="Turn">The piece's angle in degrees, or "any", "along" (tip first) or "back" (tip last).</param>
    /// <param name="Spin">By how many degrees a second a piece turns, unless Turn is "along" or "back".</param>
    /// <param name="Swirl">By how many degrees a second a piece changes its direction, or moves on along its orbit.</param>
    /// <param name="Colour">
    /// The colours through which a piece changes during its life: tones of the palette ("light", "main", "deep") or fixed colours
    /// such as "#FFFFFF".
    /// </param>
    /// <param name="Fade">The shares of a piece's life in which it fades in and out.</param>
    /// <param name="Blend">"add" for light that brightens what is behind it, "alpha" for pieces that cover it.</param>
    /// <param name="Flat">The piece lies on the floor instead of standing upright.</param>
    /// <param name="Behind">The piece is drawn behind a figure that stands within the effect.</param>
    /// <param name="Mirror">The piece is mirrored after it was turned, so it also leans the other way.</param>
    /// <param name="Trail">The pieces stay where they were born while the effect moves on.</param>
    /// <param name="Orbit">The radii of an ellipse on which the pieces circle, evenly spread.</param>
    public sealed record Emitter(
        string Sprite,
        int Count,
        float Over,
        float Delay,
        Vector2 Offset,
        float Radius,
        Vector2 Angle,
        Vector2 Speed,
        float Gravity,
        float Drag,
        float Swirl,
        Vector2 Life,
        float[] Size,
        JsonElement Turn,
        float Spin,
        string[] Colour,
        Vector2 Fade,
        string Blend,
        bool Flat,
        bool Behind,
        bool Mirror,
        bool Trail,
        Vector2? Orbit);
}
