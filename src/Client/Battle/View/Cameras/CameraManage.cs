namespace Yorunami.Client;

/// <summary>
/// Gives access to the battle's camera: to place things over a point of the stage, or to show a unit from near.
/// </summary>
public sealed class CameraManage : AbsSingleBase<CameraManage>
{
    private const float MoveSeconds = 0.5f;

    private Camera? active;

    private static StageCamera? Rig => BattleMain.GetInstance()?.Get<DrawnStage>()?.Camera;

    /// <summary>The stage's own camera, whether it is running or not. Null outside a battle with a picture.</summary>
    public Camera? GetBattleCamera() => Rig?.Lens;

    /// <summary>Shows a unit and its bars from near until <see cref="Back"/>.</summary>
    /// <param name="arrived">Called when the camera has arrived, unless another move has cut this one short.</param>
    public void CloseIn(BattleHeroBase unit, Action? arrived = null)
    {
        if (Rig is { } rig) rig.CloseIn(unit.Transform.Position, MoveSeconds).OnComplete(() => arrived?.Invoke());
        else arrived?.Invoke();
    }

    public void Back() => Rig?.Back(MoveSeconds);

    /// <summary>The running camera that shows the stage, or null if there is none.</summary>
    public Camera? GetBattleActiveCamera()
    {
        // Remembered for as long as it runs: this is asked several times in each frame. The stage's camera is never orthographic.
        if (active is not { IsRunning: true }) active = Camera.All.LastOrDefault(camera => !camera.Orthographic);
        return active;
    }
}
