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
    /// The place of a point of the battle, in canvas units from the centre of the screen. The centre counts as a whole number of
    /// screen units.
    /// </summary>
    /// <param name="ratio">How many screen units a canvas unit has, in width and in height.</param>
    public static Vector2 BattleWorldToUIPoint(Vector3 point, Vector2 ratio)
    {
        if (OnScreen(point) is not { } screen) return default;
        var centre = Vector2.Truncate(Screen.Size / 2);
        return (screen.AsVector2() - centre) / ratio;
    }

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
    public static Vector2 UIPointToScreenPoint(Vector2 point, Canvas canvas, bool isMovedUp)
    {
        var shift = (canvas.Transform.Height - Screen.ReferenceSize.Y) / 2;
        return point * Screen.Size / Screen.ReferenceSize + new Vector2(0, isMovedUp ? shift : -shift);
    }

    private static Vector3? OnScreen(Vector3 point) => CameraManage.GetInstance().GetBattleActiveCamera()?.WorldToScreen(point);
}
