namespace Yorunami.Client;

/// <summary>A good of the exchange, with what is left of its limit and of its sale.</summary>
public sealed class PVPShopItem : Component
{
    private const int CountsDown = 1, ShowsDates = 2;

    [Wired] public WareStand stand = null!;
    [Wired] public Text timeTxt_top = null!, timeTxt_center = null!, timeTxt_bottom = null!;
    [Wired] public SceneObject countPill = null!, resetPill = null!, salePill = null!;
    [Wired] public UITimer timer = null!;

    /// <summary>Tells of a tap on a good that can be had.</summary>
    public Signal<MPVPShop> Tapped { get; } = new();

    private bool isSpent, hasEnded;

    public MPVPShop data { get; private set; } = null!;

    public bool isBuy => !isSpent && !hasEnded;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    /// <summary>"2:05:00".</summary>
    public static string GetTimebySecoud(int seconds) =>
        $"{(seconds < 0 ? "-" : "")}{Math.Abs(seconds / 3600)}:{Math.Abs(seconds / 60 % 60):00}:{Math.Abs(seconds % 60):00}";

    public void SetData(MPVPShop good)
    {
        data = good;
        stand.Show(Ware.Of(good));
        RefreshBuyNum();
        RefreshTimeState();
    }

    public void RefreshBuyNum()
    {
        var (limits, now, bought) = (data.Limits, Now, DataManage.GetInstance().GetPVPShopItemBuyNum(data));
        isSpent = !limits.AllowsAfter(bought);
        countPill.SetActive(limits.IsLimited && !isSpent);
        resetPill.SetActive(isSpent && limits.Unit != PeriodUnit.None);
        var days = Math.Max((limits.NextPeriodAfter(now) - (limits.Unit == PeriodUnit.Month ? now : now.Date)).Days, 1);
        timeTxt_top.Value = LanguageManager.Get("haikegoumaiduoshaoci", data.limit - bought);
        timeTxt_center.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian", days);
        (stand.IsSold, stand.ComesBack) = (!isBuy, limits.Unit != PeriodUnit.None);

        CancelDelayed(RefreshBuyNum);
        if (bought > 0) Delay(RefreshBuyNum, 60 - now.Second);
    }

    public void OnPointerClick()
    {
        if (isBuy) Tapped.Invoke(data);
        else stand.SaySoldOut();
    }

    private void RefreshTimeState()
    {
        salePill.SetActive(data.effectiveTimeShowTag is CountsDown or ShowsDates && !SaleDates.IsEndless(data.effectiveEndTime));
        ShowEffectiveDate();
        if (data.effectiveTimeShowTag != CountsDown) return;
        timer.StepEvent = TimerEvent;
        TimerEvent();
    }

    private void ShowEffectiveDate()
    {
        var (start, end) = (data.effectiveStartTime, data.effectiveEndTime);
        timeTxt_bottom.Value = LanguageManager.Get(
            "lianggeshijianbiaoshi", SaleDates.MonthOf(start), start.Day, SaleDates.MonthOf(end), end.Day);
    }

    private void TimerEvent()
    {
        var left = data.effectiveEndTime - Now;
        if (left.Days >= 1) return;
        var seconds = (int)left.TotalSeconds;

        // At 0:00:00 nothing is sold any more. The clock still shows that second, and then turns red and stops.
        hasEnded = seconds <= 0;
        var isClockOver = seconds < 0;
        stand.IsSold = !isBuy;
        timeTxt_bottom.Color = isClockOver ? Palette.Danger : Palette.Gain;
        timeTxt_bottom.Value = LanguageManager.Get("julifanmaijieshuhaiyou", isClockOver ? "00:00:00" : GetTimebySecoud(seconds));
        if (isClockOver) timer.Pause();
    }
}
