/*
 * Turns the ware's purchase limit, the player's history and the sale dates into the stand's state
 * and labels. setData calls SetBuyLimitedInfo once _data is set, and this calls itself again
 * through Delay while purchases count or a sale end is shown. A tap on an unsold stand of the
 * regular tab also asks CheckIsLimit. These methods rely on _data, so they must not run on a stand
 * of the time sale.
 */
namespace Yorunami.Client;

public sealed partial class ShopItemScript
{
    [Wired] public Text limitedBuyCountText = null!, timeLimitedText = null!, nextBuyTime = null!;
    [Wired] public SceneObject limitedBuyCountGo = null!, timeLimitedGo = null!, nextBuyTimeGo = null!;

    public bool isSelaOut => stand.IsSold;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    /// <summary>
    /// Looked up anew at each use, so a later update can see new purchases. Null counts as none.
    /// </summary>
    private PlayerLimitShoppingHistories? History => DataManage.GetInstance().getShopLimitItem(_data!.id);

    /// <summary>Whether the player can buy a ware that isn't sold out.</summary>
    public bool CheckIsLimit()
    {
        var limits = _data!.Limits;
        if (limits.Kind == LimitKind.Total || History is not { } history) return true;

        // A history exactly at the limit passes: with a limit of 3, only 4 or more purchases go on
        // to the check of periods. OnPointerClick has already turned away a stand that is marked
        // as sold.
        var hasBoughtTooMuch = history.amount > limits.Limit;
        if (!hasBoughtTooMuch) return true;

        // The limit was lowered after these purchases. Until whole periods have passed since the last one, nothing more is sold.
        var periods = limits.Kind == LimitKind.Rolling ? limits.Length : 1;
        return history.checkIsBeOverdue(_data.period_unit, periods);
    }

    public void SetBuyLimitedInfo()
    {
        var now = Now;
        var limits = _data!.Limits;
        var history = History;
        var counted = history is null ? 0 : limits.StillCounted(history.amount, history.LastTime, now);
        // This also switches timeLimitedGo, which is read below to choose the delay, so it has to
        // run first.
        var isOnSale = ShowHotProductTime(now);
        var isSpent = !limits.AllowsAfter(counted);
        var comesBack = isSpent && isOnSale && limits.Kind != LimitKind.Total;
        var showsPurchasesLeft = limits.IsLimited && isOnSale;
        SetlimitedBuyCountText(showsPurchasesLeft ? limits.Limit - counted : 0);
        stand.IsSold = isSpent || !isOnSale;
        stand.ComesBack = comesBack;
        nextBuyTimeGo.SetActive(comesBack);
        // Without a history, counted is 0, so history! relies on a limit that allows at least one
        // purchase.
        if (comesBack) ShowNextBuyTime(limits, history!.LastTime, now);

        // A clock with seconds is updated each second, and everything else at each full minute.
        CancelAllDelayed();
        var isSaleEndShown = timeLimitedGo.ActiveSelf;
        var showsSeconds = isSaleEndShown && (_data.product_effective_end_time - now).Days < 1;
        // At 12:00:45 the next call comes after 15 seconds, unless seconds are shown.
        if (counted > 0 || isSaleEndShown) Delay(SetBuyLimitedInfo, showsSeconds ? 1 : 60 - now.Second);
    }

    /// <summary>
    /// If the next week begins on Monday at 0:00, Wednesday at 15:00 gives 5 days, where
    /// subtracting now would give 4.
    /// </summary>
    private void ShowNextBuyTime(PurchaseLimits limits, DateTime lastPurchase, DateTime now)
    {
        // ShowNextBuyTimeWeek shows only days. So today counts as a whole one there.
        if (limits.Kind == LimitKind.Rolling) ShowLimitProductTime(limits.RollingEndAfter(lastPurchase) - now);
        else if (limits.Unit == PeriodUnit.Week) ShowNextBuyTimeWeek(limits.NextPeriodAfter(now) - now.Date);
        else if (limits.Unit == PeriodUnit.Month) ShowNextBuyTimeMonth(limits.NextPeriodAfter(now) - now);
        else ShowNextBuyTimeDay(limits.NextPeriodAfter(now) - now);
    }

    private void ShowNextBuyTimeDay(TimeSpan left) =>
        nextBuyTime.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian2") + " "
            + GameUtilTool.GetTimebySecoundToTime((int)left.TotalSeconds, exSecound: false);

    private void ShowNextBuyTimeWeek(TimeSpan left) =>
        nextBuyTime.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian", left.Days);

    private void ShowNextBuyTimeMonth(TimeSpan left) => ShowLimitProductTime(left);

    private void ShowLimitProductTime(TimeSpan left)
    {
        // Left.Days drops the rest: 2 days and 5 hours show as 2, while 23 hours go to the clock
        // text.
        if (left.Days > 0) nextBuyTime.Value = LanguageManager.Get("zaicigoumaixuyaoduoshaotian", left.Days);
        else ShowNextBuyTimeDay(left);
    }

    private void SetlimitedBuyCountText(int n)
    {
        limitedBuyCountGo.SetActive(n > 0);
        limitedBuyCountText.Value = $"あと {n}回";
    }

    // Shows how long the ware is on sale, and returns whether it still is.
    private bool ShowHotProductTime(DateTime now)
    {
        // Here isLimit tells whether there are sale dates, not whether purchases are limited.
        var hasSaleDates = _data!.isLimit;
        if (!hasSaleDates) return true;

        var start = _data.product_effective_start_time;
        var end = _data.product_effective_end_time;
        var left = end - now;
        var isOnSale = end > start && end > now;
        timeLimitedGo.SetActive(isOnSale && !SaleDates.IsEndless(end));
        timeLimitedText.Value = left.Days >= 1
            ? $"{SaleDates.MonthWithYearIfNeeded(start, "00")}/{start.Day:00}~"
                + $"{SaleDates.MonthWithYearIfNeeded(end, "00")}/{end.Day:00}まで"
            : LanguageManager.Get("zaicigoumaixuyaoduoshaotian3") + ":"
                + GameUtilTool.GetTimebySecoundToTime((int)left.TotalSeconds, exSecound: true);
        return isOnSale;
    }
}
