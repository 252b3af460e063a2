namespace Yorunami.Engine;

/// <summary>How the loose parts of a creature hang together on its canvas.</summary>
/// <param name="Looks">−1 when drawn looking left, 0 when it faces the viewer and so must never be mirrored.</param>
/// <param name="Lights">Middle and radius of each light.</param>
public sealed record CreatureBuild(
    Vector2 Foot, int Looks, Dictionary<string, Vector2> Points, Vector3[] Lights, CreatureBuild.Part[] Parts)
{
    /// <param name="Parent">The index of the part that carries it; −1 stands on the ground.</param>
    /// <param name="Swing">Degrees to each side.</param>
    /// <param name="Spin">Radians a second.</param>
    public sealed record Part(string Name, Vector2 Pivot, int Parent, float Swing, float Spin);

    /// <summary>Canvas units from the foot to the top of the head.</summary>
    internal float Span => Foot.Y - Points["head"].Y;
}
