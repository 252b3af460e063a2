namespace Yorunami.Engine;

/// <summary>How the pieces of a hero are fixed to the rig.</summary>
/// <param name="Manner">The hero's own way of moving, or null if the hero moves like the others.</param>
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
    /// <param name="At">
    /// The point at which the piece is fixed: the shoulder or hip for an arm or leg, and the wrist or ankle for a hand or foot.
    /// </param>
    /// <param name="Corner">The share of the limb that is rounded at its joint.</param>
    /// <param name="Hang">How much the piece hangs down like cloth, instead of following the limb.</param>
    public sealed record Pin(Vector2 At, float Corner, float Hang);

    /// <summary>A strip of hair at the back of the head.</summary>
    /// <param name="Middle">The middle of the strip, as x on the canvas.</param>
    /// <param name="From">The height on the canvas down to which the hair is stiff.</param>
    /// <param name="To">The height on the canvas from which on the hair hangs loose.</param>
    /// <param name="Soft">How softly the hair swings. With a larger number, it swings further and more slowly.</param>
    public sealed record HairStrip(string Piece, float Middle, float From, float To, float Soft);

    public sealed record Face(string Eyes, string Brows, string Mouth);

    /// <param name="Size">The size of the ring's largest pieces, as a share of the size in which they are drawn.</param>
    public sealed record AuraRing(int Count, float Size);
}
