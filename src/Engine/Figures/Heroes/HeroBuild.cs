namespace Yorunami.Engine;

/// <summary>How the pieces of a jointed figure sit on the rig.</summary>
public sealed record HeroBuild(
    HeroBuild.Pin Arm,
    HeroBuild.Pin Leg,
    HeroBuild.Pin Hand,
    HeroBuild.Pin Foot,
    HeroBuild.HairStrip[] Hair,
    Dictionary<string, HeroBuild.Face> Faces,
    HeroBuild.AuraRing? Aura,
    Manner? Manner)
{
    /// <summary>Where a piece is pinned, the share of a limb that is rounded at its joint, and how much cloth hangs.</summary>
    public sealed record Pin(Vector2 At, float Corner, float Hang);

    /// <summary>Back hair: stiff down to <paramref name="From"/>, loosest at <paramref name="To"/>.</summary>
    public sealed record HairStrip(string Piece, float Middle, float From, float To, float Soft);

    public sealed record Face(string Eyes, string Brows, string Mouth);

    public sealed record AuraRing(int Count, float Size);
}
