namespace Yorunami.Engine;

/// <summary>
/// A box around an object that rays can hit. A press of the mouse on it goes to the object's <see cref="IMouseHandler"/>s.
/// </summary>
public sealed class BoxCollider : Component
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>How far along the ray the box begins, or null if the ray misses the box or starts inside it.</summary>
    internal float? DistanceAlong(Ray ray)
    {
        if (!Matrix4x4.Invert(Transform.WorldMatrix, out var toLocal)) return null;
        var origin = Vector3.Transform(ray.Origin, toLocal) - Centre;
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);

        // Where the ray passes the two sides of the box on each axis. It is inside while it is between them on all three.
        var first = (-Size / 2 - origin) / direction;
        var second = (Size / 2 - origin) / direction;
        var entries = Vector3.Min(first, second);
        var exits = Vector3.Max(first, second);
        var entry = Math.Max(entries.X, Math.Max(entries.Y, entries.Z));
        var exit = Math.Min(exits.X, Math.Min(exits.Y, exits.Z));
        return entry >= 0 && entry <= exit ? entry : null;
    }

    protected override void OnEnabled() => Host.Service<Picking>().Colliders.Add(this);

    protected override void OnDisabled() => Host.Service<Picking>().Colliders.Remove(this);
}
