namespace Yorunami.Client;

/// <summary>Finds the place on the interface for a point of the battle. Outside a battle every such place is zero.</summary>
public static class WorldToScreen
{
    /// <summary>In the canvas's units, from its centre.</summary>
    public static Vector3 WorldToScreenPoint(Vector3 point, Canvas canvas) =>
        OnScreen(point) is { } screen
            ? (screen - new Vector3(Screen.Size / 2, 0)) / (Screen.Size.X / canvas.Transform.Width)
            : default;

    /// <summary>From the centre, in units of that many screen units.</summary>
    public static Vector2 BattleWorldToUIPoint(Vector3 point, Vector2 ratio) =>
        OnScreen(point) is { } screen ? (screen.AsVector2() - Vector2.Truncate(Screen.Size / 2)) / ratio : default;

    /// <summary>The world position that an object on the canvas needs to stand over the point.</summary>
    public static Vector2 BattleWorldToUIWorldPoint(Vector3 point)
    {
        if (OnScreen(point) is not { } screen) return default;
        var canvas = SceneConstant.canvas.Transform;
        return canvas.ToWorld(new Vector3(canvas.ScreenToLocal(screen.AsVector2()), 0)).AsVector2();
    }

    /// <summary>Scales a point of the reference screen, and moves it up or down by half of what the canvas is higher.</summary>
    public static Vector2 UIPointToScreenPoint(Vector2 point, Canvas canvas, bool topOrBottom)
    {
        var margin = (canvas.Transform.Height - Screen.ReferenceSize.Y) / 2;
        return point * Screen.Size / Screen.ReferenceSize + new Vector2(0, topOrBottom ? margin : -margin);
    }

    private static Vector3? OnScreen(Vector3 point) => CameraManage.GetInstance().GetBattleActiveCamera()?.WorldToScreen(point);
}
