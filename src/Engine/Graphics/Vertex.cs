namespace Yorunami.Engine;

/// <summary>A corner of a triangle.</summary>
/// <param name="Position">On the screen: origin bottom left, y up.</param>
/// <param name="Uv">Its place in the texture, 0 to 1 from the upper left.</param>
/// <param name="Color">A <see cref="Color.Packed"/> colour.</param>
/// <param name="Distance">
/// From a perspective camera, so that a texture seen at a slant is foreshortened; 1 for flat things.
/// </param>
public record struct Vertex(Vector2 Position, Vector2 Uv, uint Color, float Distance = 1);
