namespace Yorunami.Engine;

/// <summary>A corner of a triangle.</summary>
/// <param name="Position">The corner's place on the screen.</param>
/// <param name="Uv">The corner's place in the texture, from 0 to 1 from the upper left.</param>
/// <param name="Color">A colour as <see cref="Color.Packed"/> returns it.</param>
/// <param name="Distance">
/// The distance from a perspective camera, so that a texture at a slant looks right; 1 without perspective.
/// </param>
public record struct Vertex(Vector2 Position, Vector2 Uv, uint Color, float Distance = 1);
