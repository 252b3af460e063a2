namespace Yorunami.Client;

/// <summary>How long experience or gold still counts double. Hidden when it doesn't.</summary>
public sealed class DoubleTimePanel : Component
{
    private const string Doubled = "<size=12>×</size><size=22>2</size>";

    [Wired] public Text titleTxt = null!, timerTxt = null!;
    [Wired] public UITimer uiTimer = null!;
    public DoubleTimeType type;

    private int seconds;

    public enum DoubleTimeType
    {
        Exp,
        Gold,
    }

    public void Refresh()
    {
        var player = DataManage.Player;
        var (name, end) = type == DoubleTimeType.Gold
            ? (LanguageManager.Get("jingbi"), player.goldIncreaseEnd)
            : ("EXP", player.expIncreaseEnd);
        var left = GameTimeManager.GetDateTimeByMilliSeconds(end) - GlobalManager.GetInstance().NowDateTime;
        Show((int)Math.Clamp(left.TotalSeconds, 0, int.MaxValue));
        titleTxt.Value = seconds > 0 ? name + Doubled : "";
        uiTimer.StepEvent = showTimeNum;
        uiTimer.RePlay();
    }

    private void showTimeNum() => Show(seconds - 1);

    // The timer is on this object and rests with it.
    private void Show(int left)
    {
        seconds = left;
        GameTimeManager.WriteHours(timerTxt, seconds);
        Owner.SetActive(seconds > 0);
    }
}
