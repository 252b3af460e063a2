using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

/// <summary>Computes from a pose where a hero's trunk, head and limbs are on the canvas.</summary>
internal sealed class Skeleton(RigLayout rig, Pose pose)
{
    private const int VertebraCount = 20;
    private const float VertebraLength = 14;

    // The height above the floor at which cloth and hair begin to spread, and how far they can sink below this height.
    private const float SpreadHeight = 14, MostSunk = 24;

    private const float SidewaysPerLift = 0.4f, WidthPerPuff = 0.012f, HeightPerPuff = 0.014f;

    // A skirt begins to open when the feet are ClosedStride apart. Each further 7 units make it wider by a hundredth, up to
    // WidestOpening.
    private const float ClosedStride = 60, StridePerOpening = 700, WidestOpening = 0.22f;

    private readonly (Vector2 Point, float Angle)[] spine = new (Vector2, float)[VertebraCount];

    public Vector2 Hips { get; private set; }

    public Limb FrontArm { get; private set; }
    public Limb BackArm { get; private set; }
    public Limb FrontLeg { get; private set; }
    public Limb BackLeg { get; private set; }

    public Matrix3x2 Head { get; private set; }

    public float SkirtSwingRadians { get; set; }

    /// <summary>
    /// The place of the floor on the canvas, as y. In a jump the whole canvas moves up. So the floor is then further down on the
    /// canvas.
    /// </summary>
    public float FloorY => rig.Ground.Y + pose[BodyY];

    public void Solve()
    {
        Hips = rig.Hips + new Vector2(pose[HipX], -pose[HipY]);
        BendSpine();
        var neck = OnTrunk(rig.Neck) + new Vector2(pose[HeadX], -pose[HeadY]);
        Head = Matrix3x2.CreateRotation(pose.Radians(HeadAngle), rig.Neck) * Matrix3x2.CreateTranslation(neck - rig.Neck);
        FrontArm = Arm(rig.Limbs["armF"], pose.Radians(ArmFAngle), pose[ArmFReach], pose[ElbowF]);
        BackArm = Arm(rig.Limbs["armB"], pose.Radians(ArmBAngle), pose[ArmBReach], pose[ElbowB]);
        FrontLeg = Leg(rig.Limbs["footF"], pose[FootFX], pose[FootFY], pose[KneeF]);
        BackLeg = Leg(rig.Limbs["footB"], pose[FootBX], pose[FootBY], pose[KneeB]);
    }

    /// <summary>Moves a point of the drawing along with the trunk or, below the hips, with the skirt.</summary>
    public Vector2 OnTrunk(Vector2 point)
    {
        var offset = point - rig.Hips;
        if (offset.Y > 0) return OnSkirt(offset);

        var height = -offset.Y / VertebraLength;
        var index = Math.Min((int)height, spine.Length - 2);
        var below = spine[index];
        var above = spine[index + 1];
        var across = new Vector2(offset.X * (1 + WidthPerPuff * pose[Puff]), 0);
        return Vector2.Lerp(below.Point, above.Point, height - index)
            + Rotate(across, float.Lerp(below.Angle, above.Angle, height - index));
    }

    /// <summary>
    /// Moves a point of the drawing along with the head. When the head turns, the face slides over the head as over a ball.
    /// </summary>
    /// <param name="slide">How much the point slides with the face, from 0 to 1.</param>
    public Vector2 OnHead(Vector2 point, float slide = 0)
    {
        // 1 in the middle of the ball, where the face slides furthest, and 0 at the ball's outline.
        var bulge = MathF.Max(0, 1 - ((point - rig.Head.Centre) / rig.Head.Radius).LengthSquared());
        return Vector2.Transform(point + new Vector2(pose[Turn], pose[Nod]) * rig.Head.Turn * bulge * slide, Head);
    }

    /// <summary>Keeps a point of cloth or hair from sinking deep into the floor, by moving it up and sideways.</summary>
    /// <param name="side">Above 0 the point moves to the right, below 0 to the left.</param>
    public Vector2 AboveFloor(Vector2 point, float side)
    {
        var depth = point.Y - (FloorY - SpreadHeight);
        if (depth <= 0) return point;

        // The deeper the point, the larger the share of its depth that is taken back. So less than MostSunk is left of the depth.
        var lift = depth * depth / (depth + MostSunk);
        return point + new Vector2(MathF.Sign(side) * SidewaysPerLift, -1) * lift;
    }

    private static Vector2 Rotate(Vector2 vector, float radians)
    {
        var (sin, cos) = MathF.SinCos(radians);
        return new Vector2(vector.X * cos - vector.Y * sin, vector.X * sin + vector.Y * cos);
    }

    private void BendSpine()
    {
        var point = Hips;
        var step = new Vector2(0, -VertebraLength * (1 + HeightPerPuff * pose[Puff]));
        for (var i = 0; i < spine.Length; i++)
        {
            // The trunk bends most just above the hips, and from a certain height on it is straight.
            var heightShare = Math.Min(1, i * VertebraLength / rig.Trunk.Bend);
            var angle = float.Lerp(pose.Radians(HipTurn), pose.Radians(Lean), heightShare * (2 - heightShare));
            spine[i] = (point, angle);
            point += Rotate(step, angle);
        }
    }

    // Moves a point of a skirt or coat. The cloth hangs down, follows the hips late, and opens when the feet part.
    private Vector2 OnSkirt(Vector2 offset)
    {
        var looseness = Math.Min(1, offset.Y / rig.Trunk.Hem);
        var angle = pose.Radians(HipTurn) * (1 - looseness / 2) + SkirtSwingRadians * looseness;

        // When the hips sink, there is less room above the floor, and the skirt becomes shorter.
        offset.Y *= MathF.Min(1, (FloorY - Hips.Y) / (rig.Ground.Y - rig.Hips.Y));
        var stride = MathF.Abs(pose[FootFX] - pose[FootBX]);
        var opening = Math.Clamp((stride - ClosedStride) / StridePerOpening, 0, WidestOpening);
        var opened = offset with { X = offset.X * (1 + looseness * opening) };
        return AboveFloor(Hips + Rotate(opened, angle), side: offset.X);
    }

    private Limb Arm(RigLayout.LimbShape shape, float angle, float reach, float bend)
    {
        var shoulder = OnTrunk(shape.At);

        // A positive angle moves a hanging arm forward, to the right.
        var wrist = shoulder + Rotate(new Vector2(0, shape.Length * reach), -angle);
        return Limb.Reach(shoulder, wrist, shape, bend);
    }

    private Limb Leg(RigLayout.LimbShape shape, float forward, float up, float bend)
    {
        var hip = Hips + Rotate(shape.At - rig.Hips, pose.Radians(HipTurn));

        // Measured from the hip's place in the drawing, so that the feet stay where they are when the hips move.
        var ankle = shape.At + new Vector2(forward, shape.Length - up);
        return Limb.Reach(hip, ankle, shape, bend);
    }
}
