using System.Text.Json.Nodes;

namespace Yorunami.Engine;

/// <summary>The measures that all jointed figures share, on the drawings' canvas of 600 × 900 (y down).</summary>
public sealed record RigLayout(
    Vector2 Ground,
    Vector2 Hips,
    Vector2 Neck,
    RigLayout.TrunkShape Trunk,
    RigLayout.HeadShape Head,
    Dictionary<string, RigLayout.Joint> Limbs,
    string[] Draw,
    RigLayout.Springs Spring,
    Dictionary<string, JsonArray> Points,
    Dictionary<string, float> Lag,
    Dictionary<string, JsonObject> Poses,
    Dictionary<string, JsonObject> Clips,
    Dictionary<string, JsonObject> Habits)
{
    /// <summary>The trunk bends over <paramref name="Bend"/> units above the hips; below, cloth is loosest at the hem.</summary>
    public sealed record TrunkShape(float Bend, float Hem);

    /// <summary>The ball under the face, and how far the face slides on it at turn 1 and nod 1.</summary>
    public sealed record HeadShape(Vector2 Centre, Vector2 Radius, Vector2 Turn);

    /// <summary>A shoulder or hip, the length to wrist or ankle, and the side to which elbow or knee goes.</summary>
    public sealed record Joint(Vector2 At, float Length, float Bow);

    public sealed record Springs(SpringTuning Hair, SpringTuning Skirt);

    public sealed record SpringTuning(float Stiff, float Damp, float Drag, float Max, float Lift);
}
