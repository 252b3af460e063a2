namespace Yorunami.Client;

/// <summary>How long experience or gold still counts double. Hidden when it doesn't.</summary>
public sealed class DoubleTimePanel : Component
{
    private const string Doubled = "<size=12>×</size><size=22>2</size>";

    [Wired] public Text titleTxt = null!, timerTxt = null!;
    [Wired] public UITimer uiTimer = null!;
    public DoubleTimeType type;

    public enum DoubleTimeType
    {
        Exp,
        Gold,
    }

    private long End => type == DoubleTimeType.Gold ? DataManage.Player.goldIncreaseEnd : DataManage.Player.expIncreaseEnd;

    public void Refresh()
    {
        showTimeNum();
        titleTxt.Value = Owner.ActiveSelf ? (type == DoubleTimeType.Gold ? LanguageManager.Get("jingbi") : "EXP") + Doubled : "";
        uiTimer.StepEvent = showTimeNum;
        uiTimer.RePlay();
    }

    // The timer is on this object and rests with it.
    private void showTimeNum()
    {
        var seconds = (int)Math.Clamp((End - GlobalManager.GetInstance().NowTotaMilillisecond) / 1000, 0, int.MaxValue);
        GameTimeManager.WriteHours(timerTxt, seconds);
        Owner.SetActive(seconds > 0);
    }
}
