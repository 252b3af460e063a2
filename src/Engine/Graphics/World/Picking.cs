namespace Yorunami.Engine;

/// <summary>Finds the collider that a ray hits, and passes presses of the mouse to the colliders.</summary>
public sealed class Picking : HostService
{
    private SceneObject? pressed;

    public Picking() => RunIn(FramePhase.UiEvents, FollowPress);

    internal List<BoxCollider> Colliders { get; } = [];

    /// <summary>
    /// The object of the nearest running collider on the ray, even if UI lies in front of it. Null if the ray hits none.
    /// </summary>
    public static SceneObject? Cast(Ray ray)
    {
        SceneObject? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var collider in Host.Service<Picking>().Colliders)
        {
            if (!collider.IsRunning) continue;
            var distance = collider.DistanceAlong(ray) ?? float.PositiveInfinity;
            if (distance >= least) continue;

            nearest = collider.Owner;
            least = distance;
        }

        return nearest;
    }

    private void FollowPress()
    {
        var isReleased = Input.Touch is null or { Phase: TouchPhase.Ended };
        if (Input.Touch is { Phase: TouchPhase.Began, BeganOnUi: false } touch && Camera.Main is { } camera)
        {
            pressed = Cast(camera.RayThrough(touch.Position));
            Tell(handler => handler.OnMouseDown());
        }
        else if (pressed is not null && isReleased)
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
