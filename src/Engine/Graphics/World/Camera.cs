namespace Yorunami.Engine;

/// <summary>Draws the renderers of some layers, as seen from its object along the z axis.</summary>
public sealed class Camera : Component
{
    /// <summary>
    /// The depth of the UI. The main canvas is drawn after the cameras up to this depth, and before the cameras above it.
    /// </summary>
    public const float UiDepth = 1;

    public static Camera? Main => Host.Service<SceneDrawing>().Cameras.Find(camera => camera.IsMain && camera.IsRunning);

    /// <summary>The running cameras in the order in which they were switched on.</summary>
    public static IReadOnlyList<Camera> All => Host.Service<SceneDrawing>().Cameras.FindAll(camera => camera.IsRunning);

    /// <summary>Cameras with a higher depth draw over the others.</summary>
    public float Depth { get; set; }

    /// <summary>The layers that the camera shows, with a bit for each.</summary>
    public int Layers { get; set; } = ~0;

    public bool IsMain { get; set; }
    public bool Orthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees, in world units.</summary>
    public float OrthographicSize { get; set; } = 3.2f;

    /// <summary>The angle from the lower to the upper edge of a perspective picture, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>
    /// How far from the screen's centre the camera's axis is, in screen units. Unlike a tilted camera, a shifted lens keeps
    /// upright lines upright.
    /// </summary>
    public Vector2 LensShift { get; set; }

    /// <summary>The colour that fills the screen before the camera draws; null to leave what is there.</summary>
    public Color? Background { get; set; }

    public Projection Projection
    {
        get
        {
            var zoom = Zoom;
            var axis = Axis;

            // With perspective, everything is divided by the distance z in the end. So row 3 multiplies the axis by z first.
            var lens = Orthographic
                ? new Matrix4x4 { M11 = zoom, M22 = zoom, M33 = 1, M41 = axis.X, M42 = axis.Y, M44 = 1 }
                : new Matrix4x4 { M11 = zoom, M22 = zoom, M31 = axis.X, M32 = axis.Y, M33 = 1, M34 = 1 };
            return new Projection(Matrix4x4.Invert(PlacementWithoutScale, out var view) ? view * lens : lens);
        }
    }

    private Vector2 Axis => Screen.Size / 2 + LensShift;

    // How many screen units a world unit has; with perspective, at distance 1.
    private float Zoom
    {
        get
        {
            var halfHeight = Orthographic ? OrthographicSize : MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);
            return Screen.Size.Y / 2 / halfHeight;
        }
    }

    private Matrix4x4 PlacementWithoutScale =>
        Matrix4x4.Decompose(Transform.WorldMatrix, out _, out var turn, out var place)
            ? Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(place)
            : Matrix4x4.CreateTranslation(Transform.Position);

    /// <summary>The screen point at which a world point is seen. The result's z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var projection = Projection;
        return new Vector3(projection.Project(point, uv: default, color: 0).Position, projection.DistanceOf(point));
    }

    /// <param name="point">The screen point. Its z is the distance of the world point from the camera.</param>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        var across = (point.AsVector2() - Axis) / Zoom * (Orthographic ? 1 : point.Z);
        return Vector3.Transform(new Vector3(across, point.Z), PlacementWithoutScale);
    }

    public Ray RayThrough(Vector2 screenPoint)
    {
        var origin = ScreenToWorld(new Vector3(screenPoint, 0));
        return new Ray(origin, Vector3.Normalize(ScreenToWorld(new Vector3(screenPoint, 1)) - origin));
    }

    internal bool Shows(SceneObject thing) => (Layers >> thing.Layer & 1) != 0;

    protected override void OnEnabled() => Host.Service<SceneDrawing>().Cameras.Add(this);

    protected override void OnDisabled() => Host.Service<SceneDrawing>().Cameras.Remove(this);
}
