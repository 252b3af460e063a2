namespace Yorunami.Engine;

/// <summary>Distances from the four edges of a rectangle.</summary>
public record struct Margins(float Left, float Top, float Right, float Bottom);
