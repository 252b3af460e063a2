namespace Yorunami.Engine;

/// <summary>Shows the renderers of some layers, looking along its object's z axis.</summary>
public sealed class Camera : Component
{
    /// <summary>The main canvas is drawn after the cameras up to this depth; full-screen effects lie above it.</summary>
    public const float UiDepth = 1;

    /// <summary>The first running camera that is marked as the main one, or none.</summary>
    public static Camera? Main => Host.Service<SceneDrawing>().Cameras.Find(camera => camera.IsMain && camera.IsRunning);

    /// <summary>The running cameras in the order in which they were switched on.</summary>
    public static IReadOnlyList<Camera> All => Host.Service<SceneDrawing>().Cameras.FindAll(camera => camera.IsRunning);

    /// <summary>Cameras draw by rising depth.</summary>
    public float Depth { get; set; }

    /// <summary>One bit for each layer that it shows.</summary>
    public int Layers { get; set; } = ~0;

    public bool IsMain { get; set; }
    public bool Orthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 3.2f;

    /// <summary>Degrees from the lower to the upper edge of a perspective picture.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>
    /// Where on the screen the camera's axis lies, from the centre. Shifting instead of tilting keeps uprights upright.
    /// </summary>
    public Vector2 LensShift { get; set; }

    /// <summary>Fills the screen before the camera draws, when set.</summary>
    public Color? Background { get; set; }

    public Projection Projection
    {
        get
        {
            var (zoom, axis) = (Zoom, Axis);
            var lens = Orthographic
                ? new Matrix4x4(zoom, 0, 0, 0, 0, zoom, 0, 0, 0, 0, 1, 0, axis.X, axis.Y, 0, 1)
                : new Matrix4x4(zoom, 0, 0, 0, 0, zoom, 0, 0, axis.X, axis.Y, 1, 1, 0, 0, 0, 0);
            return new Projection(Matrix4x4.Invert(Placement, out var view) ? view * lens : lens);
        }
    }

    private Vector2 Axis => Screen.Size / 2 + LensShift;

    /// <summary>Screen units for one world unit; in perspective, at distance 1.</summary>
    private float Zoom =>
        Screen.Size.Y / 2 / (Orthographic ? OrthographicSize : MathF.Tan(float.DegreesToRadians(FieldOfView) / 2));

    /// <summary>Place and turn only: a scaled parent must not change the picture.</summary>
    private Matrix4x4 Placement =>
        Matrix4x4.Decompose(Transform.WorldMatrix, out _, out var turn, out var place)
            ? Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(place)
            : Matrix4x4.CreateTranslation(Transform.Position);

    /// <summary>The screen point of a world point, with its distance from the camera as z.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var projection = Projection;
        return new Vector3(projection.Project(point, default, 0).Position, projection.DistanceOf(point));
    }

    /// <summary>The world point at a screen point and, as z, a distance from the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        var across = (point.AsVector2() - Axis) / Zoom * (Orthographic ? 1 : point.Z);
        return Vector3.Transform(new Vector3(across, point.Z), Placement);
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
