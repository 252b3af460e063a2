namespace Yorunami.Engine;

/// <summary>
/// A box in its object's own space that rays can hit. Mouse presses on it go to the object's <see cref="IMouseHandler"/>s.
/// </summary>
public sealed class BoxCollider : Component
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>How far along the ray it enters the box, if it does.</summary>
    internal float? DistanceAlong(Ray ray)
    {
        if (!Matrix4x4.Invert(Transform.WorldMatrix, out var toLocal)) return null;
        var origin = Vector3.Transform(ray.Origin, toLocal) - Centre;
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        var (first, second) = ((-Size / 2 - origin) / direction, (Size / 2 - origin) / direction);
        var (entries, exits) = (Vector3.Min(first, second), Vector3.Max(first, second));
        var entry = Math.Max(entries.X, Math.Max(entries.Y, entries.Z));
        var exit = Math.Min(exits.X, Math.Min(exits.Y, exits.Z));
        return entry >= 0 && entry <= exit ? entry : null;
    }

    protected override void OnEnabled() => Host.Service<Picking>().Colliders.Add(this);

    protected override void OnDisabled() => Host.Service<Picking>().Colliders.Remove(this);
}
