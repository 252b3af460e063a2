namespace Yorunami.Client;

internal static class StagePoints
{
    /// <summary>Puts a part of the HUD over a point of the stage.</summary>
    public static void PlaceOver(this Transform part, Vector3 stagePoint, Vector2 offset = default)
    {
        if (CameraManage.GetInstance().GetBattleActiveCamera() is not { } camera) return;
        var place = part.Parent!.ScreenToLocal(camera.WorldToScreen(stagePoint).AsVector2()) + offset;

        // Whole units keep small bars and letters sharp.
        part.LocalPosition = new Vector3(Vector2.Round(place), 0);
    }
}
