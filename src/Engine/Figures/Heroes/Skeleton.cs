using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

/// <summary>Turns a pose into places on the canvas: the curve of the trunk, the neck and the four limbs.</summary>
internal sealed class Skeleton(RigLayout rig, Pose pose)
{
    private const float VertebraLength = 14;
    private const float FloorReach = 14, FloorDepth = 24;

    private readonly (Vector2 Point, float Angle)[] spine = new (Vector2, float)[20];

    public Vector2 Hips { get; private set; }
    public Limb ArmF { get; private set; }
    public Limb ArmB { get; private set; }
    public Limb LegF { get; private set; }
    public Limb LegB { get; private set; }

    /// <summary>Carries a point of the drawing along with the head.</summary>
    public Matrix3x2 Head { get; private set; }

    /// <summary>Radians by which the cloth below the hips trails.</summary>
    public float SkirtSwing { get; set; }

    public void Solve()
    {
        Hips = rig.Hips + new Vector2(pose[HipX], -pose[HipY]);
        BendSpine();
        var neck = OnTrunk(rig.Neck) + new Vector2(pose[HeadX], -pose[HeadY]);
        Head = Matrix3x2.CreateRotation(pose.Radians(HeadAngle), rig.Neck) * Matrix3x2.CreateTranslation(neck - rig.Neck);
        ArmF = Arm(rig.Limbs["armF"], pose.Radians(ArmFAngle), pose[ArmFReach], pose[ElbowF]);
        ArmB = Arm(rig.Limbs["armB"], pose.Radians(ArmBAngle), pose[ArmBReach], pose[ElbowB]);
        LegF = Leg(rig.Limbs["footF"], pose[FootFX], pose[FootFY], pose[KneeF]);
        LegB = Leg(rig.Limbs["footB"], pose[FootBX], pose[FootBY], pose[KneeB]);
    }

    public Vector2 OnTrunk(Vector2 point)
    {
        var offset = point - rig.Hips;
        if (offset.Y > 0) return OnSkirt(offset);

        var height = -offset.Y / VertebraLength;
        var index = Math.Min((int)height, spine.Length - 2);
        var (below, above) = (spine[index], spine[index + 1]);
        var across = new Vector2(offset.X * (1 + 0.012f * pose[Puff]), 0);
        return Vector2.Lerp(below.Point, above.Point, height - index)
            + Rotate(across, float.Lerp(below.Angle, above.Angle, height - index));
    }

    /// <summary>The face slides over the ball of the head; what must keep the outline takes only a share of that.</summary>
    public Vector2 OnHead(Vector2 point, float slide)
    {
        var depth = MathF.Max(0, 1 - ((point - rig.Head.Centre) / rig.Head.Radius).LengthSquared());
        return Vector2.Transform(point + new Vector2(pose[Turn], pose[Nod]) * rig.Head.Turn * depth * slide, Head);
    }

    /// <summary>Cloth and hair never sink into the floor, they spread on it.</summary>
    public Vector2 AboveFloor(Vector2 point, float side)
    {
        var depth = point.Y - (rig.Ground.Y - FloorReach + pose[BodyY]);
        if (depth <= 0) return point;
        var sunk = depth * depth / (depth + FloorDepth);
        return point + new Vector2(MathF.Sign(side) * 0.4f, -1) * sunk;
    }

    private static Vector2 Rotate(Vector2 vector, float radians)
    {
        var (sin, cos) = MathF.SinCos(radians);
        return new Vector2(vector.X * cos - vector.Y * sin, vector.X * sin + vector.Y * cos);
    }

    private void BendSpine()
    {
        var point = Hips;
        var step = new Vector2(0, -VertebraLength * (1 + 0.014f * pose[Puff]));
        for (var i = 0; i < spine.Length; i++)
        {
            var u = Math.Min(1, i * VertebraLength / rig.Trunk.Bend);
            var angle = float.Lerp(pose.Radians(HipTurn), pose.Radians(Lean), u * (2 - u));
            spine[i] = (point, angle);
            point += Rotate(step, angle);
        }
    }

    /// <summary>Skirts and coat tails hang down, follow late and open with the feet.</summary>
    private Vector2 OnSkirt(Vector2 offset)
    {
        var looseness = Math.Min(1, offset.Y / rig.Trunk.Hem);
        var angle = pose.Radians(HipTurn) * (1 - looseness / 2) + SkirtSwing * looseness;
        var room = MathF.Min(1, (rig.Ground.Y + pose[BodyY] - Hips.Y) / (rig.Ground.Y - rig.Hips.Y));
        if (offset.Y > 0) offset.Y *= room;
        var opening = Math.Clamp((MathF.Abs(pose[FootFX] - pose[FootBX]) - 60) / 700, 0, 0.22f);
        return AboveFloor(Hips + Rotate(offset with { X = offset.X * (1 + looseness * opening) }, angle), offset.X);
    }

    private Limb Arm(RigLayout.Joint joint, float angle, float reach, float bend)
    {
        var shoulder = OnTrunk(joint.At);
        return Limb.Reach(shoulder, shoulder + Rotate(new Vector2(0, joint.Length * reach), -angle), joint, bend);
    }

    private Limb Leg(RigLayout.Joint joint, float forward, float up, float bend) => Limb.Reach(
        Hips + Rotate(joint.At - rig.Hips, pose.Radians(HipTurn)), joint.At + new Vector2(forward, joint.Length - up), joint, bend);
}
