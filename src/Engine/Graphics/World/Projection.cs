namespace Yorunami.Engine;

/// <summary>
/// The way from a space to the screen. The matrix gives x and y before their division by w, and the distance as z.
/// </summary>
public readonly record struct Projection(Matrix4x4 ToScreen)
{
    /// <summary>What is nearer than this to a perspective camera is drawn as if it stood there.</summary>
    private const float Nearest = 0.001f;

    /// <summary>The same view for points in an object's own space.</summary>
    public Projection For(in Matrix4x4 localToWorld) => new(localToWorld * ToScreen);

    public Vertex Project(Vector3 point, Vector2 uv, uint color)
    {
        var seen = Vector4.Transform(point, ToScreen);
        var w = Math.Max(seen.W, Nearest);
        return new Vertex(seen.AsVector2() / w, uv, color, w);
    }

    public float DistanceOf(Vector3 point) => Vector4.Transform(point, ToScreen).Z;
}
