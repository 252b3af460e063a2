namespace Yorunami.Engine;

/// <summary>Computes angles in degrees. Three angles together mean a turn about z, then about x, and then about y.</summary>
public static class Angles
{
    /// <summary>The same angle as a number from 0 to below 360.</summary>
    public static float Wrap(float degrees)
    {
        var wrapped = degrees - 360 * MathF.Floor(degrees / 360);

        // For a tiny negative angle, rounding makes this exactly 360.
        return wrapped >= 360 ? 0 : wrapped;
    }

    /// <summary>
    /// The degrees to turn from one angle to another by the shorter way. From 0 to 180 the result is 180, and from 0 to -180 the
    /// result is -180. From 0 to 360 or 720 the result is 360, and not 0.
    /// </summary>
    public static float ShortWay(float from, float to)
    {
        var difference = to - from;
        var rest = difference % 360;

        // A tween from 0 to 360 degrees is meant to turn round once, not to stand still.
        if (rest == 0) return 360 * MathF.Sign(difference);
        return MathF.Abs(rest) > 180 ? rest - 360 * MathF.Sign(rest) : rest;
    }

    public static Matrix4x4 ToMatrix(Vector3 degrees)
    {
        // CreateFromYawPitchRoll would do the same in one call, but it is slow to compile: in the middle of a fight, this took
        // half a frame.
        var radians = Vector3.DegreesToRadians(degrees);
        return Matrix4x4.CreateRotationZ(radians.Z) * Matrix4x4.CreateRotationX(radians.X) * Matrix4x4.CreateRotationY(radians.Y);
    }

    /// <summary>The angles in degrees that turn the z axis to a direction, without a turn about that axis itself.</summary>
    public static Vector3 Towards(Vector3 direction) => Vector3.RadiansToDegrees(new Vector3(
        MathF.Atan2(-direction.Y, float.Hypot(direction.X, direction.Z)), MathF.Atan2(direction.X, direction.Z), 0));

    public static Vector3 Of(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        var radians = new Vector3(MathF.Asin(Math.Clamp(-m.M32, -1, 1)), MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        return Vector3.RadiansToDegrees(radians);
    }
}
