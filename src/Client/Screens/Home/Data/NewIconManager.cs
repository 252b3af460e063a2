namespace Yorunami.Client;

/// <summary>Decides when the home screen's "new" marks appear. A mark stays until the player has looked at what is new.</summary>
public sealed class NewIconManager : AbsSingleBase<NewIconManager>
{
    private const string UnitKey = "UnitIsNew", SeenDiscountsKey = "refreshTime";
    private const string GachaKey = "gachaMsg", ShopKey = "shopMsg";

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

    /// <summary>Whether the player hasn't seen today's missions yet.</summary>
    public bool IsFirstLanding() => DataManage.GetInstance().greetings.Awaits(Greeting.DailyMissions);

    public bool MessionIsnew() => IsFirstLanding();

    public bool GachaIsNew() => GachaPeriods() != SeenPeriods(GachaKey);

    public void NoteGachasSeen() => NoteSeen(GachaKey, GachaPeriods());

    public bool ShopIsNew() => SalePeriods() != SeenPeriods(ShopKey);

    public void NoteShopSeen() => NoteSeen(ShopKey, SalePeriods());

    public bool DiscountShopIsNew() => (Now - GlobalManager.GetTime(DiscountTime)).Hours >= 1;

    public bool HasUnseenDiscounts() => Preferences.GetText(SeenDiscountsKey) != $"{DiscountTime}";

    public void NoteDiscountsSeen() => Preferences.SetText(SeenDiscountsKey, $"{DiscountTime}");

    // The periods of the open gachas, of which only the first of each currency counts. If a period is new, so is its gacha.
    private static string GachaPeriods() => string.Concat(Enum.GetValues<GachaCurrencyType>()
        .Select(currency => MasterDataManage.GetGachaOfPriceType((int)currency))
        .Select(gacha => $"{gacha?.startTime}{gacha?.endTime}"));

    private static string SalePeriods() => string.Concat(MasterDataManage.All<MShop>()
        .Select(entry => $"{entry.product_effective_start_time:s}-{entry.product_effective_end_time:s}"));

    // What the player has seen of gachas and sales is kept with the account. The other marks are kept for the whole profile.
    private static string SeenPeriods(string cacheKey) => Cookies.GetInstance().GetUserLocalCacheByName(cacheKey);

    private static void NoteSeen(string cacheKey, string periods)
    {
        if (periods != SeenPeriods(cacheKey)) Cookies.GetInstance().WriteInData(cacheKey, periods);
    }
}
