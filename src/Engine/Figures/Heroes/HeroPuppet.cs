/*
 * Turns a hero's pose into places on the canvas and adds its lights and pieces for drawing. The
 * base class's Step advances time, travel and the blink timer, then calls Move, which solves the
 * skeleton and lets the springs follow it. Point and the skirt's swing rest on that result, so a
 * step must come first. The base class, skeleton and mesh share one Pose object.
 */
using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

internal sealed class HeroPuppet : Puppet
{
    private const float AuraDegreesPerSecond = 6;

    // All these places and sizes are on the canvas.
    private const float TrunkLeft = 180, TrunkRight = 430;
    private static readonly Vector2 AuraCentre = new(305, 400), AuraSize = new(720, 900);
    private static readonly Vector2 RingCentre = new(305, 420), RingRadius = new(310, 360);
    private static readonly float[] RingSizes = [1, 0.7f, 0.85f, 0.6f];

    private readonly Rig rig;
    private readonly HeroBuild build;
    private readonly Skeleton skeleton;
    private readonly HeroSprings springs;
    private readonly HeroMesh mesh;
    private readonly Vector2 crown;

    public HeroPuppet(Rig rig, FigureSheet sheet, Pose pose) : base(pose, blinkSeconds: 0.09f)
    {
        this.rig = rig;
        // The sheet must describe a hero, or reading build.Hair below throws.
        build = sheet.Hero!;
        crown = rig.Layout.Head.Centre with { Y = sheet.Crown };
        skeleton = new Skeleton(rig.Layout, pose);
        springs = new HeroSprings(rig.Layout.Spring, build.Hair);
        mesh = new HeroMesh(rig.Layout, build, pose, skeleton, springs);
    }

    /// <summary>
    /// Computed at each read, so a new Facing or pose field counts at once, while the skeleton
    /// waits for the next step.
    /// </summary>
    public override Matrix4x4 CanvasToFigure =>
        StandOn(rig.Layout.Ground, HeroUnit, Pose[Squash], Facing, Pose.Radians(Yaw), Pose.Radians(Tilt));

    public override (float From, float To) Breadth => (TrunkLeft, TrunkRight);

    public override Vector2? Point(string name)
    {
        if (!rig.Points.TryGetValue(name, out var point)) return null;

        // For crown, hands and feet the bone alone decides, and point.At is ignored.
        return point.Bone switch
        {
            "crown" => skeleton.OnHead(crown),
            "armF" => skeleton.FrontArm.End,
            "armB" => skeleton.BackArm.End,
            "footF" => skeleton.FrontLeg.End,
            "footB" => skeleton.BackLeg.End,
            "trunk" => skeleton.OnTrunk(point.At),
            "head" => skeleton.OnHead(point.At),

            // A point on the ground, which no bone moves.
            _ => point.At,
        };
    }

    public override void AddLight(CutoutAtlas atlas, Color tint, float auraAlpha)
    {
        if (build.Aura is not { } ring || auraAlpha <= 0) return;
        FlatMesh.Shared.Color = tint.WithAlpha(tint.A * auraAlpha).Packed();
        FlatMesh.Shared.AddQuad(atlas.Pieces["aura"], FxSquare.At(AuraCentre, AuraSize));
        for (var i = 0; i < ring.Count; i++)
        {
            // Each piece is moved and tilted a little, so that the ring doesn't look too regular.
            var degrees = i * 360f / ring.Count + (i % 2 == 0 ? -9 : 9) + ElapsedSeconds * AuraDegreesPerSecond;
            // With 8 pieces, piece 0 starts at −9° and piece 1 at 45 + 9 = 54°. The ring turns
            // once in 60 seconds.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            var size = new Vector2(FxSquare.Size * ring.Size * RingSizes[i % RingSizes.Length]);
            // Gives −20°, −13°, −6°, 1° and so on, within −20° to 19°, and the same for a piece in
            // each frame.
            var tilt = float.DegreesToRadians(i * 47 % 40 - 20);
            var place = RingCentre + RingRadius * new Vector2(cos, sin);
            FlatMesh.Shared.AddQuad(atlas.Pieces["aura-piece"], FxSquare.At(place, size, tilt));
        }
    }

    public override void AddPieces(Dictionary<string, Cutout> piecesOrRims)
    {
        var face = Pose.Choices.Face;
        // A blink replaces only the normal face, so an expression chosen by a key frame stays.
        if (IsBlinking && face == PoseChoices.NormalFace) face = "blink";
        mesh.Add(piecesOrRims, build.Faces[face]);
    }

    protected override void Move(float seconds)
    {
        // Must come first, as the springs read the head and hips that it places.
        skeleton.Solve();

        // How far the body has moved, by the clip and with the whole object. Hair and skirt swing behind both movements.
        var moved = new Vector2(Pose[BodyX] + Travelled, -Pose[BodyY]);
        springs.Step(skeleton.OnHead(rig.Layout.Head.Centre) + moved, skeleton.Hips + moved, ElapsedSeconds, seconds);
        // Skirt points that are asked for after this step swing by this angle.
        skeleton.SkirtSwingRadians = springs.SkirtSwingRadians;
    }
}
