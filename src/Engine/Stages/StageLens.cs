namespace Yorunami.Engine;

/// <summary>
/// The settings of the camera for which stages are drawn. The camera looks straight ahead with a lens that is shifted up, so that
/// upright lines stay upright and figures aren't distorted.
/// </summary>
public static class StageLens
{
    /// <summary>
    /// The largest scale that a formation may give its units, so that they can be painted large enough before a battle.
    /// </summary>
    public const float LargestUnitScale = 1.18f;

    // How many screen units something of size 1 covers at distance 1.
    private const float Zoom = 2500;

    private const float HorizonFromTop = 20;

    /// <summary>Measured from the middle of the stage's front row.</summary>
    public static readonly Vector3 RestPosition = new(0, 2.64f, -13.52f);

    /// <summary>The height of a hero in the front row, in screen units. On the stage, a hero is 1 high.</summary>
    public static float HeroHeight => Zoom / -RestPosition.Z;

    /// <summary>
    /// The height in screen units of a hero who has stepped forward from the front row, while the camera has moved forward too.
    /// Figures are painted for this height.
    /// </summary>
    public static float NearestHeroHeight => HeroHeight * 1.1f;

    internal static Vector2 VanishingPoint => new(Screen.Size.X / 2, Screen.Size.Y - HorizonFromTop);

    public static void Fit(Camera camera)
    {
        camera.Orthographic = false;
        SetMagnification(camera, factor: 1, about: default);
        camera.Transform.LocalPosition = RestPosition;
    }

    /// <summary>Enlarges the picture around a point of the screen, which stays where it is.</summary>
    /// <param name="about">
    /// A point at which the floor is seen. Everything moves away from this point, so the floor's far edge moves up. If the edge
    /// moved down, it would uncover the backdrop's lower part.
    /// </param>
    public static void SetMagnification(Camera camera, float factor, Vector2 about)
    {
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(Screen.Size.Y / 2 / (Zoom * factor)));
        camera.LensShift = about + (VanishingPoint - about) * factor - Screen.Size / 2;
    }

    /// <summary>The point of the screen at which the camera at rest shows a point of the stage.</summary>
    public static Vector2 ScreenPointOf(Vector3 point) => VanishingPoint + (point - RestPosition).AsVector2() * ScaleAt(point.Z);

    /// <summary>
    /// The place on the floor that the camera at rest shows at a point of the screen. The point is given as in the tables of
    /// formations: from the upper left of a screen with the <see cref="Screen.ReferenceSize"/>.
    /// </summary>
    public static Vector3 FloorAt(float x, float y)
    {
        // The camera's height above the floor is RestPosition.Y in world units. On the screen, this height appears as the
        // distance from the horizon down to the point. The quotient is the number of screen units for a world unit at the point.
        var scale = (y - HorizonFromTop) / RestPosition.Y;
        var distance = Zoom / scale;
        return new Vector3((x - Screen.ReferenceSize.X / 2) / scale, 0, RestPosition.Z + distance);
    }

    /// <summary>How many screen units something of size 1 covers at a depth of the stage, with the camera at rest.</summary>
    public static float ScaleAt(float depth) => Zoom / (depth - RestPosition.Z);
}
