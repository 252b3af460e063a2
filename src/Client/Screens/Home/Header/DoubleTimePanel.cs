namespace Yorunami.Client;

/// <summary>
/// Shows for how long the player still gets double experience or double gold. Without such a boost, the panel is hidden.
/// </summary>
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

    // When the boost ends, in milliseconds of the server's clock.
    private long End => type == DoubleTimeType.Gold ? DataManage.Player.goldIncreaseEnd : DataManage.Player.expIncreaseEnd;

    public void Refresh()
    {
        showTimeNum();
        var name = type == DoubleTimeType.Gold ? LanguageManager.Get("jingbi") : "EXP";
        titleTxt.Value = Owner.ActiveSelf ? name + Doubled : "";
        uiTimer.StepEvent = showTimeNum;
        uiTimer.RePlay();
    }

    private void showTimeNum()
    {
        var seconds = (int)Math.Clamp((End - GlobalManager.GetInstance().NowTotaMilillisecond) / 1000, 0, int.MaxValue);
        GameTimeManager.WriteHours(timerTxt, seconds);

        // This also stops the timer, which belongs to the same object.
        Owner.SetActive(seconds > 0);
    }
}
