namespace Yorunami.Engine;

/// <summary>
/// The camera that stages are drawn for: level, with its lens shifted up, so that uprights stay upright and figures undistorted.
/// </summary>
public static class StageLens
{
    /// <summary>No formation enlarges its units further.</summary>
    public const float LargestSize = 1.18f;

    /// <summary>Screen units that a thing of size 1 covers at distance 1.</summary>
    private const float Zoom = 2500;

    /// <summary>From the upper edge of the screen.</summary>
    private const float Horizon = 20;

    /// <summary>Where the camera rests, seen from the middle of the stage's front row.</summary>
    public static readonly Vector3 RestPosition = new(0, 2.64f, -13.52f);

    /// <summary>A hero's height on the screen in the front row.</summary>
    public static float HeroHeight => Zoom / -RestPosition.Z;

    /// <summary>
    /// The same before the front row, with the camera leaning in: the most that a figure needs to be painted for.
    /// </summary>
    public static float NearestHeroHeight => HeroHeight * 1.1f;

    internal static Vector2 VanishingPoint => new(Screen.Size.X / 2, Screen.Size.Y - Horizon);

    public static void Fit(Camera camera)
    {
        camera.Orthographic = false;
        Magnify(camera, 1, about: default);
        camera.Transform.LocalPosition = RestPosition;
    }

    /// <summary>Enlarges the picture about a point of the screen, which must lie on the floor or the layers would part.</summary>
    public static void Magnify(Camera camera, float factor, Vector2 about)
    {
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(Screen.Size.Y / 2 / (Zoom * factor)));
        camera.LensShift = about + (VanishingPoint - about) * factor - Screen.Size / 2;
    }

    /// <summary>Where the resting camera shows a point, from the screen's lower left.</summary>
    public static Vector2 ScreenPointOf(Vector3 point) => VanishingPoint + (point - RestPosition).AsVector2() * ScaleAt(point.Z);

    /// <summary>The place on the floor that the resting camera shows at a point of the picture (from its upper left).</summary>
    public static Vector3 FloorAt(float x, float y)
    {
        var scale = (y - Horizon) / RestPosition.Y;
        return new Vector3((x - Canvas.Width / 2) / scale, 0, RestPosition.Z + Zoom / scale);
    }

    /// <summary>Screen units that the resting camera gives a thing of size 1 at that depth.</summary>
    public static float ScaleAt(float depth) => Zoom / (depth - RestPosition.Z);
}
