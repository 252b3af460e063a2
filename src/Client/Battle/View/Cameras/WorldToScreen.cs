namespace Yorunami.Client;

/// <summary>
/// Finds the places on the user interface at which points of the battle are seen. Outside a battle every place is zero.
/// </summary>
public static class WorldToScreen
{
    /// <summary>The place of a point of the battle on a canvas, in the canvas's units from its centre.</summary>
    public static Vector3 WorldToScreenPoint(Vector3 point, Canvas canvas)
    {
        if (OnScreen(point) is not { } screen) return default;
        var fromCentre = screen - new Vector3(Screen.Size / 2, 0);
        var screenUnitsPerCanvasUnit = Screen.Size.X / canvas.Transform.Width;
        return fromCentre / screenUnitsPerCanvasUnit;
    }

    /// <summary>
    /// How far from the centre of the screen a point of the battle is seen, in canvas units. The centre is taken in whole screen
    /// units, rounded down.
    /// </summary>
    /// <param name="ratio">How many screen units a canvas unit has, in width and in height.</param>
    public static Vector2 BattleWorldToUIPoint(Vector3 point, Vector2 ratio) =>
        OnScreen(point) is { } screen ? (screen.AsVector2() - Vector2.Truncate(Screen.Size / 2)) / ratio : default;

    /// <summary>The world position that an object on the canvas must have to stand over a point of the battle.</summary>
    public static Vector2 BattleWorldToUIWorldPoint(Vector3 point)
    {
        if (OnScreen(point) is not { } screen) return default;
        var canvas = SceneConstant.canvas.Transform;
        return canvas.ToWorld(new Vector3(canvas.ScreenToLocal(screen.AsVector2()), 0)).AsVector2();
    }

    /// <summary>
    /// Converts a point of the reference screen to a point of the real screen. If the canvas is higher than the reference screen,
    /// the point is also moved up or down by half of the difference.
    /// </summary>
    /// <param name="topOrBottom">Whether the point is moved up; otherwise it is moved down.</param>
    public static Vector2 UIPointToScreenPoint(Vector2 point, Canvas canvas, bool topOrBottom)
    {
        var shift = (canvas.Transform.Height - Screen.ReferenceSize.Y) / 2;
        return point * Screen.Size / Screen.ReferenceSize + new Vector2(0, topOrBottom ? shift : -shift);
    }

    private static Vector3? OnScreen(Vector3 point) => CameraManage.GetInstance().GetBattleActiveCamera()?.WorldToScreen(point);
}
