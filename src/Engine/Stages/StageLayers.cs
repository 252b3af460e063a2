namespace Yorunami.Engine;

/// <summary>A stage as it is packed. The upright layers lie on a canvas of the screen's size.</summary>
/// <param name="Backdrop">Opaque, behind all.</param>
/// <param name="Middle">Stands on the floor's far edge.</param>
/// <param name="Near">Lies over the figures.</param>
/// <param name="Light">What its lamps throw on the figures.</param>
/// <param name="BlowLight">How strongly a blow lights this floor.</param>
public sealed record StageLayers(
    VectorPicture Backdrop, VectorPicture Middle, VectorPicture Near, VectorPicture FloorTile,
    PlaceLight Light, StageLayers.Mote Air, float BlowLight, bool Rains)
{
    /// <summary>What drifts through the air; 100 is the size of a hero.</summary>
    /// <param name="Name">That of the effects' sprite, for a screen that shows the stage as a picture.</param>
    public sealed record Mote(string Name, VectorPicture Picture, Color Colour, float Size, bool IsLight);
}
