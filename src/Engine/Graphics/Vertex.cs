namespace Yorunami.Engine;

/// <summary>A corner on the screen (origin bottom left, y up), its place in the texture (0 to 1 from the upper left) and its <see cref="Color.Packed"/> colour.</summary>
public record struct Vertex(Vector2 Position, Vector2 Uv, uint Color);
