namespace Yorunami.Engine;

/// <summary>The square of 128 × 128 in which lights and the sprites of effects are drawn. Its y points down.</summary>
internal static class FxSquare
{
    public const float Size = 128;

    /// <summary>Converts the drawing to a square of width 1 around the origin, whose y points up.</summary>
    public static readonly Matrix3x2 ToUnitSquare = At(Vector2.Zero, new Vector2(1, -1));

    /// <summary>Converts the drawing to a rectangle with this middle, size and turn.</summary>
    public static Matrix3x2 At(Vector2 middle, Vector2 size, float radians = 0) =>
        Matrix3x2.CreateTranslation(-Size / 2, -Size / 2) * Matrix3x2.CreateScale(size / Size) * Matrix3x2.CreateRotation(radians)
            * Matrix3x2.CreateTranslation(middle);
}
