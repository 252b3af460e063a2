using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class GameTimeManager
{
    private const float NoticeLength = 4.5f;

    public void DecodeSeverCloseTime(EngineEvent arg)
    {
        if (arg.eventParams is JsonObject push && push.Object("content") is { } content)
            SetSeverClose(content.Long("startTime") / 1000 - GlobalManager.GetInstance().NowTotalSeconds);
    }

    /// <summary>
    /// Schedules the notice for a close that lies <paramref name="s"/> seconds ahead, in place of a pending one.
    /// </summary>
    public void SetSeverClose(float s) => TimeDelay.inst.RestartAt(
        CloseIfStillDue, GlobalManager.GetInstance().NowTotaMilillisecond + (long)((s - ClosingNotice.Seconds) * 1000));

    public void SeverCloseCall() => GameInitialization.End("fuwuqiweihule", Restart, NoticeLength);

    public void Restart() => GameInitialization.Restart();

    private void CloseIfStillDue() => SceneConstant.routineHost.StartRoutine(LookUpAndClose());

    // Maintenance may have been called off or put off since. So the game ends only if its next start would be told to wait.
    private IEnumerable<Wait> LookUpAndClose()
    {
        using var document = MaintenanceDocument.Request();
        yield return Wait.For(document);
        if (!MaintenanceDocument.TryApply(document) || GlobalManager.GetInstance().IsShutOut) SeverCloseCall();
    }
}
