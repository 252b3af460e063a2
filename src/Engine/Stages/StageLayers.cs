namespace Yorunami.Engine;

/// <summary>The drawings of a stage and its light, as they are packed. The flat pictures are as large as the screen.</summary>
/// <param name="Backdrop">The picture behind everything else, without clear places.</param>
/// <param name="Middle">The picture that stands on the floor's far edge.</param>
/// <param name="Near">The picture that lies over the figures.</param>
/// <param name="Light">The light of the stage's lamps on the figures.</param>
/// <param name="BlowLight">How strongly a blow lights up the floor.</param>
public sealed record StageLayers(
    VectorPicture Backdrop, VectorPicture Middle, VectorPicture Near, VectorPicture FloorTile,
    PlaceLight Light, StageLayers.Mote Air, float BlowLight, bool Rains)
{
    /// <summary>Something that drifts through the stage's air, such as a petal.</summary>
    /// <param name="Name">
    /// The name of the same picture among the effects' sprites. A screen that shows the stage flat uses it.
    /// </param>
    /// <param name="Size">100 is one world unit.</param>
    /// <param name="IsLight">Whether it shines instead of covering what lies behind.</param>
    public sealed record Mote(string Name, VectorPicture Picture, Color Colour, float Size, bool IsLight);
}
