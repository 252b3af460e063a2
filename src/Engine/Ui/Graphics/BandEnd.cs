namespace Yorunami.Engine;

/// <summary>One end of a piece of a band that <see cref="MeshPen.Band"/> draws.</summary>
/// <param name="Middle">The point halfway between the band's two edges.</param>
/// <param name="Reach">The vector from the middle to the edge that shows the sprite's top.</param>
public readonly record struct BandEnd(Vector2 Middle, Vector2 Reach, Color Color);
