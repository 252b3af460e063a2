namespace Yorunami.Engine;

/// <summary>A figure as it is packed: its pieces by name and how they are put together, as a hero or as a creature.</summary>
/// <param name="Height">In world units: a hero is 1.</param>
/// <param name="Rims">Each rim by the piece that it goes under, with the pieces that it runs around.</param>
public sealed record FigureSheet(
    float Height,
    float HalfWidth,
    Dictionary<string, VectorPicture> Pieces,
    Dictionary<string, string[]> Rims,
    HeroBuild? Hero,
    CreatureBuild? Creature);
