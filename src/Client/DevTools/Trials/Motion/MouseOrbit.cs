namespace Yorunami.Client;

/// <summary>Turns its camera around a target while the right button is held; the wheel brings it nearer.</summary>
public sealed class MouseOrbit : Component
{
    /// <summary>The speeds count in tenths of a screen unit and of a notch.</summary>
    private const float AxisUnit = 0.1f;
    private const float Easing = 5;

    private static readonly PerHost<Camera?> Latest = new();

    public SceneObject? target;
    public float xSpeed, ySpeed, yMinLimit, yMaxLimit, scrollSpeed, zoomMin, zoomMax;

    private float distance, distanceLerp, x, y;
    private Vector2 lastPointer;

    public static Camera? currentCamera => Latest.Value;

    public Vector3 position { get; private set; }

    public bool isActivated { get; private set; }

    private Vector3 Centre => target != null ? target.Transform.Position : Vector3.Zero;

    public static float ClampAngle(float angle, float min, float max) =>
        Math.Clamp(angle < -360 ? angle + 360 : angle > 360 ? angle - 360 : angle, min, max);

    public static float ScrollLimit(float distance, float min, float max) => Math.Clamp(distance, min, max);

    public void CalDistance()
    {
        distance = distanceLerp = zoomMax;
        Place();
    }

    protected override void OnCreated() => Latest.Value = Get<Camera>();

    protected override void OnStarted()
    {
        (x, y) = (Transform.LocalAngles.Y, Transform.LocalAngles.X);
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
        distance =
            ScrollLimit(Vector3.Distance(Transform.Position, Centre) - Input.Wheel * AxisUnit * scrollSpeed, zoomMin, zoomMax);
    }

    private void RotateCamera()
    {
        var moved = isActivated ? (Input.PointerPosition - lastPointer) * AxisUnit : Vector2.Zero;
        (isActivated, lastPointer) = (Input.IsRightButtonHeld, Input.PointerPosition);
        if (target != null && isActivated)
            (x, y) = (x + moved.X * xSpeed, ClampAngle(y - moved.Y * ySpeed, yMinLimit, yMaxLimit));
        Place();
    }

    private void Place()
    {
        Transform.LocalAngles = new Vector3(y, x, 0);
        position = Centre + Vector3.Transform(new Vector3(0, 0, -distanceLerp), Angles.ToMatrix(Transform.LocalAngles));
        Transform.Position = position;
    }
}
