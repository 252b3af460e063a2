namespace Yorunami.Engine;

/// <summary>How a creature is put together from its parts, on the canvas of its drawing.</summary>
/// <param name="Looks">
/// The side to which the drawn creature looks: −1 left, 1 right. With 0 it faces the viewer, and is never mirrored.
/// </param>
/// <param name="Lights">The lights on the creature: x and y are the middle, and z is the radius.</param>
public sealed record CreatureBuild(
    Vector2 Foot, int Looks, Dictionary<string, Vector2> Points, Vector3[] Lights, CreatureBuild.Part[] Parts)
{
    /// <summary>A part that moves by itself.</summary>
    /// <param name="Parent">The index of the part that carries this one; −1 if this one stands on the ground.</param>
    /// <param name="Swing">How far the part swings to each side, in degrees.</param>
    /// <param name="Spin">How fast the part turns, in radians a second.</param>
    public sealed record Part(string Name, Vector2 Pivot, int Parent, float Swing, float Spin);

    internal float HeightOnCanvas => Foot.Y - Points["head"].Y;
}
