using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

/// <summary>The moving body of a creature. It bends from its foot up, while its parts swing.</summary>
/// <param name="unit">The size of a canvas unit of the drawing, in world units.</param>
internal sealed class CreaturePuppet(CreatureBuild build, float unit, Pose pose) : Puppet(pose, blinkSeconds: 0.12f)
{
    private const float RockRadians = 0.13f;
    private const float BreathSpeed = 2.6f, BreathDepth = 0.014f, SwaySpeed = 1.7f, SwayRadians = 0.03f;
    private const float SwingSpeed = 2.4f, SwingDelay = 0.8f;

    private const float LagPerSpeed = 0.0004f, MostLag = 0.3f, BendPerLag = 0.5f, SwingPerLag = 14;

    private const float HipPerSquash = 420, MostStretched = 0.1f, MostSquashed = 0.15f;
    private const float LeanShare = 0.55f, BendShare = 0.6f;
    private const float NarrowedEye = 0.5f, ShutEye = 0.12f, GlowPerRadius = 2.2f;

    // About how deep the hips are and how far the body leans when a hero stands ready to fight. The clips are made for heroes. In
    // this pose, a creature stands upright.
    private const float OrdinaryHip = 34, OrdinaryLean = 8;

    private static readonly Color LightColor = new(1, 0.72f, 0.6f, 0.5f);

    private readonly float phase = Random.Shared.NextSingle() * MathF.Tau;
    private readonly Matrix3x2[] turns = new Matrix3x2[build.Parts.Length];

    // How far the body and its parts trail behind the creature's movement. Each bends or swings by its own factor of this.
    private Spring lag;

    private float lastPlace;
    private float bend;

    public override Matrix4x4 CanvasToFigure
    {
        get
        {
            // Where a hero would bend the knees, a creature is squashed.
            var crouching = -Pose[HipY] - OrdinaryHip;
            var squash = Math.Clamp(Pose[Squash] + crouching / HipPerSquash, -MostStretched, MostSquashed);
            var breath = MathF.Sin(ElapsedSeconds * BreathSpeed + phase) * BreathDepth;

            // When a clip turns the figure round, a creature only rocks. It is too broad to turn, and letters on it would be
            // mirrored.
            var rocking = MathF.Sin(Pose.Radians(Yaw)) * RockRadians;
            return StandOn(build.Foot, unit, squash + breath, Mirror, yaw: 0, Pose.Radians(Tilt) + rocking);
        }
    }

    public override (float From, float To) Breadth
    {
        get
        {
            var roughHalfWidth = build.HeightOnCanvas / 3;
            return (build.Foot.X - roughHalfWidth, build.Foot.X + roughHalfWidth);
        }
    }

    // −1 if the drawing has to be mirrored, so that the creature looks at the enemy. Otherwise 1.
    private int Mirror => build.Looks == -Facing ? -1 : 1;

    // The side of the drawing on which the enemy is: 1 right, −1 left. If the drawn creature looks to one side, that is where the
    // enemy is. Only a creature that faces the viewer can have the enemy on either side.
    private int EnemySide => build.Looks == 0 ? Facing : build.Looks;

    public override Vector2? Point(string name)
    {
        // Some names are those of points that only heroes have. In their place, a creature has "shot" and "head".
        var own = name switch { "hand" or "fist" => "shot", "over" or "crown" => "head", _ => name };
        return build.Points.TryGetValue(own, out var point) ? Bend(point) : null;
    }

    public override void AddLight(CutoutAtlas atlas, Color tint, float auraAlpha)
    {
        FlatMesh.Shared.Color = (LightColor * tint).Packed(additive: true);
        foreach (var light in build.Lights)
        {
            FlatMesh.Shared.AddQuad(
                atlas.Pieces["glow"], FxSquare.At(Bend(new Vector2(light.X, light.Y)), new Vector2(light.Z * GlowPerRadius)));
        }
    }

    public override void AddPieces(Dictionary<string, Cutout> piecesOrRims)
    {
        for (var i = 0; i < turns.Length; i++)
        {
            var placement = turns[i];
            for (var above = build.Parts[i].Parent; above >= 0; above = build.Parts[above].Parent) placement *= turns[above];
            FlatMesh.Shared.AddStrip(piecesOrRims[build.Parts[i].Name], columns: 1, rows: 4, new PartWarp(this, placement));
        }
    }

    protected override void Move(float seconds)
    {
        // Besides the whole object, the clip moves the body within the object.
        var place = Travelled + Pose[BodyX];
        if (seconds > 0)
        {
            var wantedLag = Math.Clamp((lastPlace - place) / seconds * LagPerSpeed, -MostLag, MostLag);
            lag.Follow(wantedLag, stiffness: 160, damping: 10, seconds);
            lastPlace = place;
        }

        var leaning = float.DegreesToRadians(Pose[Lean] - OrdinaryLean) * LeanShare;
        var swaying = MathF.Sin(ElapsedSeconds * SwaySpeed + phase) * SwayRadians;
        bend = leaning + swaying + lag.Value * BendPerLag;
        for (var i = 0; i < turns.Length; i++) turns[i] = TurnOf(build.Parts[i], delay: i * SwingDelay);
    }

    private Matrix3x2 TurnOf(CreatureBuild.Part part, float delay)
    {
        if (part.Name == "eye")
        {
            var opening = Pose.Choices.Face is "hurt" or "closed" or "sleep" or "dizzy" ? NarrowedEye : 1;
            if (IsBlinking) opening = ShutEye;
            return Matrix3x2.CreateScale(1, opening, part.Pivot);
        }
        var swingDegrees = (MathF.Sin(ElapsedSeconds * SwingSpeed + phase - delay) + lag.Value * SwingPerLag) * part.Swing;
        var spinRadians = ElapsedSeconds * part.Spin;
        return Matrix3x2.CreateRotation(float.DegreesToRadians(swingDegrees) + spinRadians, part.Pivot);
    }

    // Moves a point of the canvas sideways as the body bends. Higher points move further.
    private Vector2 Bend(Vector2 point)
    {
        var height = build.Foot.Y - point.Y;
        return point with { X = point.X + EnemySide * bend * BendShare * height * height / build.HeightOnCanvas };
    }

    private readonly struct PartWarp(CreaturePuppet creature, Matrix3x2 placement) : IWarp
    {
        public Vector2 Move(Vector2 point) => creature.Bend(Vector2.Transform(point, placement));
    }
}
