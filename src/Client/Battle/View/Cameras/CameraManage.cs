namespace Yorunami.Client;

/// <summary>The battle's camera for those who place things over the stage, or want the player to look at a unit.</summary>
public sealed class CameraManage : AbsSingleBase<CameraManage>
{
    private const float MoveSeconds = 0.5f;

    private Camera? active;

    private static StageCamera? Rig => BattleMain.GetInstance()?.Get<DrawnStage>()?.Camera;

    /// <summary>The stage's own camera, running or not; none outside a drawn battle.</summary>
    public Camera? GetBattleCamera() => Rig?.Lens;

    /// <summary>Shows a unit and its bars from near until <see cref="Back"/>.</summary>
    /// <param name="arrived">Doesn't come when another move cuts this one short.</param>
    public void CloseIn(BattleHeroBase unit, Action? arrived = null)
    {
        if (Rig is { } rig) rig.CloseIn(unit.Transform.Position, MoveSeconds).OnComplete(() => arrived?.Invoke());
        else arrived?.Invoke();
    }

    public void Back() => Rig?.Back(MoveSeconds);

    /// <summary>The last running camera with perspective. It is looked for again once it has stopped running.</summary>
    public Camera? GetBattleActiveCamera()
    {
        if (active is not { IsRunning: true }) active = Camera.All.LastOrDefault(camera => !camera.Orthographic);
        return active;
    }
}
