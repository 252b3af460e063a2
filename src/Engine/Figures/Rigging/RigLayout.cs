using System.Text.Json.Nodes;

namespace Yorunami.Engine;

/// <summary>
/// The measures, poses and clips that all heroes share. Places are on the canvas of their drawings: it has 600 × 900 units, and y
/// points down.
/// </summary>
/// <param name="Draw">The parts of a hero in the order in which they are drawn, from the back to the front.</param>
/// <param name="Points">
/// The points of a hero's body at which effects and numbers appear, such as "hand" and "chest". Each is the name of a limb, for
/// its end, or the name of a bone with a place on the canvas that moves with the bone.
/// </param>
/// <param name="Lag">How many seconds some parts are behind the rest of the body.</param>
/// <param name="Habits">
/// Clips that only some heroes play, each in place of a shared clip. The hero's <see cref="Manner"/> says which one.
/// </param>
public sealed record RigLayout(
    Vector2 Ground,
    Vector2 Hips,
    Vector2 Neck,
    RigLayout.TrunkShape Trunk,
    RigLayout.HeadShape Head,
    Dictionary<string, RigLayout.LimbShape> Limbs,
    string[] Draw,
    RigLayout.Springs Spring,
    Dictionary<string, JsonArray> Points,
    Dictionary<string, float> Lag,
    Dictionary<string, JsonObject> Poses,
    Dictionary<string, JsonObject> Clips,
    Dictionary<string, JsonObject> Habits)
{
    /// <param name="Bend">The height above the hips up to which the trunk bends.</param>
    /// <param name="Hem">How far below the hips the hem of the cloth is, where it is loosest.</param>
    public sealed record TrunkShape(float Bend, float Hem);

    /// <summary>The ball over which the face slides when the head turns.</summary>
    /// <param name="Turn">How far the face slides when the pose's turn and nod are 1.</param>
    public sealed record HeadShape(Vector2 Centre, Vector2 Radius, Vector2 Turn);

    /// <param name="At">The place of the shoulder or hip.</param>
    /// <param name="Length">The length of the straight limb, to wrist or ankle.</param>
    /// <param name="Bow">The side to which the elbow or knee of a hanging limb bends: 1 left, −1 right.</param>
    public sealed record LimbShape(Vector2 At, float Length, float Bow);

    public sealed record Springs(SpringTuning Hair, SpringTuning Skirt);

    /// <param name="Drag">The angle in radians by which a speed of one canvas unit per second pulls the spring.</param>
    /// <param name="Max">The largest angle by which any speed pulls the spring.</param>
    /// <param name="Lift">How much a fall with this speed lifts the hair. A skirt isn't lifted.</param>
    public sealed record SpringTuning(float Stiff, float Damp, float Drag, float Max, float Lift);
}
