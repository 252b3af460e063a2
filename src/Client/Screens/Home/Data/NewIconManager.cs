namespace Yorunami.Client;

/// <summary>Decides when the home screen's "new" marks appear.</summary>
public sealed class NewIconManager : AbsSingleBase<NewIconManager>
{
    private const string UnitKey = "UnitIsNew", SeenDiscountsKey = "seenDiscountRefreshTime";

    public bool GuildIsnew
    {
        get;
        set
        {
            field = value;
            EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
        }
    }

    public bool UnitIsNew
    {
        get => Preferences.GetInt(UnitKey) == 1;
        set
        {
            Preferences.SetInt(UnitKey, value ? 1 : 0);
            Preferences.Save();
            EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
        }
    }

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;
    private static long DiscountTime => DataManage.GetInstance().discountShopData.lastRefreshTime;

    /// <summary>Whether this is a returning player's first login of the day.</summary>
    public bool IsFirstLanding() =>
        DataManage.Player.lastLogin != 0
        && GlobalManager.GetTime(DataManage.Player.historyLoginTime).Date != Now.Date;

    public bool MessionIsnew() => IsFirstLanding();

    /// <summary>Whether the running gachas are other ones than at the last asking.</summary>
    public bool GachaIsNew()
    {
        var running = Enum.GetValues<GachaCurrencyType>().Select(currency => MasterDataManage.GetGachaOfPriceType((int)currency));
        return HasChanged("gachaMsg", running.Select(gacha => gacha?.startTime + gacha?.endTime));
    }

    /// <summary>Whether the shop's sale periods are other ones than at the last asking.</summary>
    public bool ShopIsNew() => HasChanged(
        "shopMsg",
        MasterDataManage.All<MShop>()
            .Select(entry => $"{entry.product_effective_start_time:s}-{entry.product_effective_end_time:s}"));

    public bool DiscountShopIsNew() => (Now - GlobalManager.GetTime(DiscountTime)).Hours >= 1;

    /// <summary>A line-up lights its mark once, or the mark would come back as soon as the shop had put it out.</summary>
    public bool HasUnseenDiscounts() => DiscountShopIsNew() && Preferences.GetText(SeenDiscountsKey) != $"{DiscountTime}";

    public void NoteDiscountsSeen() => Preferences.SetText(SeenDiscountsKey, $"{DiscountTime}");

    private static bool HasChanged(string cacheKey, IEnumerable<string> periods)
    {
        string current = string.Concat(periods);
        if (current == Cookies.GetInstance().GetUserLocalCacheByName(cacheKey))
            return false;
        Cookies.GetInstance().WriteInData(cacheKey, current);
        return true;
    }
}
