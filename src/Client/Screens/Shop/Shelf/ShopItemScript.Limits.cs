namespace Yorunami.Client;

// What is left of a row's limit and of its sale period. The server counts; the cell only follows the clock.
public sealed partial class ShopItemScript
{
    [Wired] public Text limitedBuyCountText = null!, timeLimitedText = null!, nextBuyTime = null!;
    [Wired] public SceneObject limitedBuyCountGo = null!, timeLimitedGo = null!, nextBuyTimeGo = null!;

    public bool isSelaOut => stand.IsSold;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    private PlayerLimitShoppingHistories? History => DataManage.GetInstance().getShopLimitItem(_data!.id);

    /// <summary>Refuses only an amount above the limit, and only while its period runs.</summary>
    public bool CheckIsLimit() => _data!.Limits is var limits && (limits.Kind == LimitKind.Total || History is not { } history
        || history.checkIsBeOverdue(_data.period_unit, limits.Kind == LimitKind.Rolling ? limits.Length : 1)
        || limits.Limit >= history.amount);

    public void SetBuyLimitedInfo()
    {
        var (limits, history, now) = (_data!.Limits, History, Now);
        var counted = history is null ? 0 : limits.Counted(history.amount, history.LastTime, now);
        var (isSpent, isOnSale) = (!limits.AllowsAfter(counted), ShowHotProductTime(now));
        var comesBack = isSpent && isOnSale && limits.Kind != LimitKind.Total;
        SetlimitedBuyCountText(limits.IsLimited && isOnSale ? limits.Limit - counted : 0);
        (stand.IsSold, stand.ComesBack) = (isSpent || !isOnSale, comesBack);
        nextBuyTimeGo.SetActive(comesBack);
        if (comesBack) ShowNextBuyTime(limits, history!.LastTime, now);

        CancelAllDelayed();
        var showsSeconds = timeLimitedGo.ActiveSelf && (_data.product_effective_end_time - now).Days < 1;
        if (counted > 0 || timeLimitedGo.ActiveSelf) Delay(SetBuyLimitedInfo, showsSeconds ? 1 : 60 - now.Second);
    }

    private void ShowNextBuyTime(PurchaseLimits limits, DateTime lastPurchase, DateTime now)
    {
        if (limits.Kind == LimitKind.Rolling) ShowLimitProductTime(limits.RollingEndAfter(lastPurchase) - now);
        else if (limits.Unit == PeriodUnit.Week) ShowNextBuyTimeWeek(limits.NextPeriodAfter(now) - now.Date);
        else if (limits.Unit == PeriodUnit.Month) ShowNextBuyTimeMonth(limits.NextPeriodAfter(now) - now);
        else ShowNextBuyTimeDay(limits.NextPeriodAfter(now) - now);
    }

    private void ShowNextBuyTimeDay(TimeSpan left) =>
        nextBuyTime.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian2") + " "
            + GameUtilTool.GetTimebySecoundToTime((int)left.TotalSeconds, exSecound: false);

    // A week names its days up to Sunday, as the exchange does; the others count down their last day.
    private void ShowNextBuyTimeWeek(TimeSpan left) =>
        nextBuyTime.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian", left.Days);

    private void ShowNextBuyTimeMonth(TimeSpan left) => ShowLimitProductTime(left);

    private void ShowLimitProductTime(TimeSpan left)
    {
        if (left.Days > 0) nextBuyTime.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian", left.Days);
        else ShowNextBuyTimeDay(left);
    }

    private void SetlimitedBuyCountText(int n)
    {
        limitedBuyCountGo.SetActive(n > 0);
        limitedBuyCountText.Value = $"あと {n}回";
    }

    /// <summary>Says whether the sale goes on. A row without the time-limited mark, or without an end, shows no period.</summary>
    private bool ShowHotProductTime(DateTime now)
    {
        if (!_data!.isLimit) return true;
        var (start, end) = (_data.product_effective_start_time, _data.product_effective_end_time);
        var isOnSale = end > start && end > now;
        timeLimitedGo.SetActive(isOnSale && !SaleDates.IsEndless(end));
        timeLimitedText.Value = (end - now).Days >= 1
            ? $"{SaleDates.MonthOf(start, "00")}/{start.Day:00}~{SaleDates.MonthOf(end, "00")}/{end.Day:00}まで"
            : LanguageManager.Get("zaicigoumaixuyaoduoshaotian3") + ":"
                + GameUtilTool.GetTimebySecoundToTime((int)(end - now).TotalSeconds, exSecound: true);
        return isOnSale;
    }
}
