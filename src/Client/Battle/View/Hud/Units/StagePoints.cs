namespace Yorunami.Client;

internal static class StagePoints
{
    /// <summary>Where the player sees a point of the stage, in the space of a part of the HUD.</summary>
    public static Vector2 PlaceOf(this Transform layer, Vector3 stagePoint)
    {
        var camera = CameraManage.GetInstance().GetBattleActiveCamera();
        return camera is null ? default : layer.ScreenToLocal(camera.WorldToScreen(stagePoint).AsVector2());
    }

    /// <summary>Moves a part of the HUD to a place, rounded to whole units: these keep small bars and letters sharp.</summary>
    public static void SnapTo(this Transform part, Vector2 place) => part.LocalPosition = new Vector3(Vector2.Round(place), 0);
}
