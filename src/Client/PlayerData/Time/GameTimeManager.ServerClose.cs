using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class GameTimeManager
{
    private const float SecondsUntilRestart = 4.5f;

    public void DecodeSeverCloseTime(EngineEvent arg)
    {
        if (arg.eventParams is JsonObject push && push.Object("content") is { } content)
            SetSeverClose(content.Long("startTime") / 1000 - GlobalManager.GetInstance().NowTotalSeconds);
    }

    /// <summary>Plans a last message and a restart for shortly before the server closes. An earlier plan is dropped.</summary>
    /// <param name="s">In how many seconds the server closes.</param>
    public void SetSeverClose(float s)
    {
        var secondsLeft = s - ClosingNotice.Seconds;
        TimeDelay.inst.RestartAt(CloseIfStillDue, GlobalManager.GetInstance().NowTotaMilillisecond + (long)(secondsLeft * 1000));
    }

    public void SeverCloseCall() => GameInitialization.End("fuwuqiweihule", Restart, SecondsUntilRestart);

    public void Restart() => GameInitialization.Restart();

    private void CloseIfStillDue() => SceneConstant.routineHost.StartRoutine(LookUpAndClose());

    // The maintenance may have been cancelled or postponed after it was announced. So this first reads the maintenance document
    // again. If the document can't be read, the announcement counts.
    private IEnumerable<Wait> LookUpAndClose()
    {
        using var document = MaintenanceDocument.Request();
        yield return Wait.For(document);
        var isRead = MaintenanceDocument.TryApply(document);

        // IsShutOut is true from three minutes before the maintenance begins.
        if (!isRead || GlobalManager.GetInstance().IsShutOut) SeverCloseCall();
    }
}
