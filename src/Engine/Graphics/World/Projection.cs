namespace Yorunami.Engine;

/// <summary>
/// Converts points of a space, such as the world, to points of the screen.
/// </summary>
/// <param name="ToScreen">Gives x and y, which must still be divided by w, and the distance from the camera as z.</param>
public readonly record struct Projection(Matrix4x4 ToScreen)
{
    // The smallest distance from a perspective camera. Whatever is nearer is drawn as if it were there.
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
