namespace Yorunami.Engine;

/// <summary>Finds what a ray hits, and tells colliders of the mouse.</summary>
public sealed class Picking : HostService
{
    private SceneObject? pressed;

    public Picking() => RunIn(FramePhase.UiEvents, FollowTouch);

    internal List<BoxCollider> Colliders { get; } = [];

    /// <summary>The object of the nearest running collider on the ray, or none. The UI is not in the way.</summary>
    public static SceneObject? Cast(Ray ray)
    {
        var (nearest, least) = (default(SceneObject), float.PositiveInfinity);
        foreach (var collider in Host.Service<Picking>().Colliders)
        {
            if (collider.IsRunning && collider.DistanceAlong(ray) is { } distance && distance < least)
                (nearest, least) = (collider.Owner, distance);
        }

        return nearest;
    }

    private void FollowTouch()
    {
        if (Input.Touch is { Phase: TouchPhase.Began, BeganOnUi: false } touch && Camera.Main is { } camera)
        {
            pressed = Cast(camera.RayThrough(touch.Position));
            Tell(handler => handler.OnMouseDown());
        }
        else if (pressed is not null && Input.Touch is null or { Phase: TouchPhase.Ended })
        {
            Tell(handler => handler.OnMouseUp());
            pressed = null;
        }
    }

    private void Tell(Action<IMouseHandler> message)
    {
        foreach (var component in pressed?.Components ?? [])
            if (component is IMouseHandler handler && component.IsRunning) EngineLog.Guard(() => message(handler), component);
    }
}
