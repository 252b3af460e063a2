namespace Yorunami.Client;

/// <summary>
/// Turns its camera around a target while the right mouse button is held. The mouse wheel changes the distance.
/// </summary>
public sealed class MouseOrbit : Component
{
    private const float InputScale = 0.1f, Easing = 5;

    private static readonly PerHost<Camera?> Latest = new();

    public SceneObject? target;
    public float xSpeed, ySpeed, yMinLimit, yMaxLimit, scrollSpeed, zoomMin, zoomMax;

    // The distance to which the camera moves, and the distance that it has reached.
    private float distance, distanceLerp;

    // The camera's angles in degrees: to the side and up.
    private float x, y;
    private Vector2 lastPointer;

    public static Camera? currentCamera => Latest.Value;

    public Vector3 position { get; private set; }

    public bool isActivated { get; private set; }

    private Vector3 Centre => target != null ? target.Transform.Position : Vector3.Zero;

    /// <summary>Limits an angle in degrees. An angle beyond a full turn is first turned back by 360 degrees.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        if (angle < -360) angle += 360;
        else if (angle > 360) angle -= 360;
        return Math.Clamp(angle, min, max);
    }

    public static float ScrollLimit(float distance, float min, float max) => Math.Clamp(distance, min, max);

    /// <summary>Moves the camera to the greatest distance at once.</summary>
    public void CalDistance()
    {
        distance = zoomMax;
        distanceLerp = zoomMax;
        Place();
    }

    protected override void OnCreated() => Latest.Value = Get<Camera>();

    protected override void OnStarted()
    {
        x = Transform.LocalAngles.Y;
        y = Transform.LocalAngles.X;
        CalDistance();
    }

    protected override void OnLateFrame()
    {
        ScrollMouse();
        RotateCamera();
    }

    private void ScrollMouse()
    {
        distanceLerp = float.Lerp(distanceLerp, distance, Math.Min(Clock.Delta * Easing, 1));
        if (Input.Wheel == 0) return;

        // The wheel changes the distance at which the camera is now, and not the one to which it was still moving.
        var scrolled = Vector3.Distance(Transform.Position, Centre) - Input.Wheel * InputScale * scrollSpeed;
        distance = ScrollLimit(scrolled, zoomMin, zoomMax);
    }

    private void RotateCamera()
    {
        // Here isActivated still says whether the button was held in the last frame. So nothing turns in the frame in which the
        // button is pressed.
        var moved = isActivated ? (Input.PointerPosition - lastPointer) * InputScale : Vector2.Zero;
        isActivated = Input.IsRightButtonHeld;
        lastPointer = Input.PointerPosition;
        if (target != null && isActivated)
        {
            x += moved.X * xSpeed;
            y = ClampAngle(y - moved.Y * ySpeed, yMinLimit, yMaxLimit);
        }

        Place();
    }

    private void Place()
    {
        Transform.LocalAngles = new Vector3(y, x, 0);
        var wayBack = new Vector3(0, 0, -distanceLerp);
        position = Centre + Vector3.Transform(wayBack, Angles.ToMatrix(Transform.LocalAngles));
        Transform.Position = position;
    }
}
