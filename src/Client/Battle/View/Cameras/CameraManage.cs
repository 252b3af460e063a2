namespace Yorunami.Client;

/// <summary>Finds the battle's camera for those who place things over the stage.</summary>
public sealed class CameraManage : AbsSingleBase<CameraManage>
{
    private Camera? active;

    /// <summary>The stage's own camera, running or not; none outside a drawn battle.</summary>
    public Camera? GetBattleCamera() => BattleMain.GetInstance()?.Get<DrawnStage>()?.Camera.Lens;

    /// <summary>The last running camera with perspective. It is looked for again once it has stopped running.</summary>
    public Camera? GetBattleActiveCamera()
    {
        if (active is not { IsRunning: true }) active = Camera.All.LastOrDefault(camera => !camera.Orthographic);
        return active;
    }
}
