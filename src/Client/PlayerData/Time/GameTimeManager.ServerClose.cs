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
        SeverCloseCall, GlobalManager.GetInstance().NowTotaMilillisecond + (long)((s - ClosingNotice.Seconds) * 1000));

    public void SeverCloseCall()
    {
        TimeDelay.inst.Restart(Restart, NoticeLength);
        new MessageBoxData
        {
            msg = LanguageManager.Get("fuwuqiweihule"),
            type = MessageBoxType.SingleButton,
            enterLabel = "OK",
            isShowCommonBg = true,
            enterCallBack = Restart,
        }.Show();
    }

    public void Restart()
    {
        TimeDelay.inst.Remove(Restart);
        GameInitialization.Restart();
    }
}
