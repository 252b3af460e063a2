namespace Yorunami.Client;

internal static class StagePoints
{
    /// <summary>Where a point of the stage is seen, in the space of a part of the HUD.</summary>
    public static Vector2 PlaceOf(this Transform layer, Vector3 stagePoint) =>
        CameraManage.GetInstance().GetBattleActiveCamera() is { } camera
            ? layer.ScreenToLocal(camera.WorldToScreen(stagePoint).AsVector2())
            : default;

    /// <summary>Whole units keep small bars and letters sharp.</summary>
    public static void SnapTo(this Transform part, Vector2 place) => part.LocalPosition = new Vector3(Vector2.Round(place), 0);
}
