namespace Yorunami.Client;

/// <summary>
/// A good on the shelf of the exchange. It also says how often the player can still buy it, and for how long it is sold.
/// </summary>
public sealed class PVPShopItem : Component
{
    // The values of MPVPShop.effectiveTimeShowTag for a good that shows the dates of its sale. With CountsDown, a clock takes the
    // place of the dates on the last day.
    private const int CountsDown = 1, ShowsDates = 2;

    [Wired] public WareStand stand = null!;

    /// <summary>How often the player can still buy the good.</summary>
    [Wired] public Text timeTxt_top = null!;

    /// <summary>In how many days the player can buy the good again.</summary>
    [Wired] public Text timeTxt_center = null!;

    /// <summary>For how long the good is sold.</summary>
    [Wired] public Text timeTxt_bottom = null!;

    [Wired] public SceneObject countPill = null!, resetPill = null!, salePill = null!;
    [Wired] public UITimer timer = null!;

    public Signal<MPVPShop> Tapped { get; } = new();
    private bool hasReachedLimit;
    private bool hasSaleEnded;

    public MPVPShop data { get; private set; } = null!;

    /// <summary>Whether the player can still buy the good.</summary>
    public bool isBuy => !hasReachedLimit && !hasSaleEnded;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    /// <summary>Writes a number of seconds as hours, minutes and seconds, such as "2:05:00".</summary>
    public static string GetTimebySecoud(int seconds)
    {
        var sign = seconds < 0 ? "-" : "";
        return $"{sign}{Math.Abs(seconds / 3600)}:{Math.Abs(seconds / 60 % 60):00}:{Math.Abs(seconds % 60):00}";
    }

    public void SetData(MPVPShop good)
    {
        data = good;
        stand.Show(Ware.Of(good));
        RefreshBuyNum();
        RefreshTimeState();
    }

    public void RefreshBuyNum()
    {
        var limits = data.Limits;
        var hasPeriods = limits.Unit != PeriodUnit.None;
        var bought = DataManage.GetInstance().GetPVPShopItemBuyNum(data);
        hasReachedLimit = !limits.AllowsAfter(bought);
        countPill.SetActive(limits.IsLimited && !hasReachedLimit);
        resetPill.SetActive(hasReachedLimit && hasPeriods);
        stand.IsSold = !isBuy;
        stand.ComesBack = hasPeriods;

        // Today counts as a whole day, except for a monthly limit. Even then, at least one day is shown.
        var now = Now;
        var countsToday = limits.Unit != PeriodUnit.Month;
        var from = countsToday ? now.Date : now;
        var days = Math.Max((limits.NextPeriodAfter(now) - from).Days, 1);
        timeTxt_top.Value = LanguageManager.Get("haikegoumaiduoshaoci", data.limit - bought);
        timeTxt_center.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian", days);

        // A new period may begin at the next full minute.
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
        var showsTime = data.effectiveTimeShowTag is CountsDown or ShowsDates;
        salePill.SetActive(showsTime && !SaleDates.IsEndless(data.effectiveEndTime));
        ShowEffectiveDate();
        if (data.effectiveTimeShowTag != CountsDown) return;
        timer.StepEvent = TimerEvent;
        TimerEvent();
    }

    private void ShowEffectiveDate()
    {
        var start = data.effectiveStartTime;
        var end = data.effectiveEndTime;
        timeTxt_bottom.Value = LanguageManager.Get(
            "lianggeshijianbiaoshi",
            SaleDates.MonthWithYearIfNeeded(start), start.Day, SaleDates.MonthWithYearIfNeeded(end), end.Day);
    }

    private void TimerEvent()
    {
        var left = data.effectiveEndTime - Now;
        if (left.Days >= 1) return;

        var seconds = (int)left.TotalSeconds;

        // At 0:00:00 nothing is sold any more. The clock still shows that second, and then turns red and stops.
        hasSaleEnded = seconds <= 0;
        var isClockOver = seconds < 0;
        stand.IsSold = !isBuy;
        timeTxt_bottom.Color = isClockOver ? Palette.Danger : Palette.Gain;
        timeTxt_bottom.Value = LanguageManager.Get("julifanmaijieshuhaiyou", isClockOver ? "00:00:00" : GetTimebySecoud(seconds));
        if (isClockOver) timer.Pause();
    }
}
