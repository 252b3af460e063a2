namespace Yorunami.Engine;

/// <summary>Finds what a ray hits, and tells colliders of the mouse.</summary>
public sealed class Picking : HostService
{
    internal List<BoxCollider> Colliders { get; } = [];

    /// <summary>The object of the nearest running collider on the ray, or none. The UI is not in the way.</summary>
    public static SceneObject? Cast(Ray ray)
    {
        var (nearest, least) = (default(SceneObject), float.PositiveInfinity);
        foreach (var collider in Host.Service<Picking>().Colliders)
            if (collider.IsRunning && collider.DistanceAlong(ray) is { } distance && distance < least)
                (nearest, least) = (collider.Owner, distance);
        return nearest;
    }
}
