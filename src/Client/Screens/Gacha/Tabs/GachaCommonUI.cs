/*
 * Shows the first open gacha of each point currency on its draw button, while the banner and the
 * unit list follow the lowest price alone. InitData fills the tab, and RefreshBannerIcon then
 * works from the gacha it stored. A press goes through GachaManager, which holds the chosen
 * currency.
 */
namespace Yorunami.Client;

/// <summary>The gacha screen's tab for points. It has buttons for three prices, of which only the lowest is in use.</summary>
public sealed class GachaCommonUI : Component
{
    [Wired] public DrawButton gachaBtn100 = null!, gachaBtn1000 = null!, gachaBtn10000 = null!;
    [Wired] public GachaBanner banner = null!;
    [Wired] public Counter drawsTxt = null!;
    [Wired] public List<FeaturedRow> featured = [];

    /// <summary>
    /// Null until InitData finds an open gacha for gachaPT100; the banner is hidden then.
    /// </summary>
    public MGacha? gachaData { get; private set; }

    public void InitData()
    {
        gachaData = Fill(gachaBtn100, GachaCurrencyType.gachaPT100);
        Fill(gachaBtn1000, GachaCurrencyType.gachaPT1000);
        Fill(gachaBtn10000, GachaCurrencyType.gachaPT10000);
        drawsTxt.Show(GachaUI.PointDraws);
        var units = GachaModelList.UnitsOf(gachaData);
        // Rows beyond the last unit get null and hide themselves: with 3 units, the row at index 3
        // disappears.
        foreach (var (index, row) in featured.Index()) row.Show(units.ElementAtOrDefault(index));
    }

    public void RefreshBannerIcon(int featuredIndex)
    {
        banner.Show(gachaData, featuredIndex);
        foreach (var (place, row) in featured.Index()) row.onBannerMark.SetActive(place == featuredIndex);
    }

    public void OnGachaEvent100() => OnGachaEvent(gachaBtn100, GachaCurrencyType.gachaPT100);

    public void OnGachaEvent1000() => OnGachaEvent(gachaBtn1000, GachaCurrencyType.gachaPT1000);

    public void OnGachaEvent10000() => OnGachaEvent(gachaBtn10000, GachaCurrencyType.gachaPT10000);

    public void OnTipEvent() => GachaUI.PressTipBtn();

    private static MGacha? Fill(DrawButton button, GachaCurrencyType currency)
    {
        // Without an open gacha, the button gets null and shows "??" as its price.
        var gacha = GachaManager.GetInstance().OpenGachas(currency).FirstOrDefault();
        if (gacha is null) Log.Warning($"没有满足当前时段的 Gacha PT 数据 {currency}");
        button.Show(gacha);
        return gacha;
    }

    private static void OnGachaEvent(DrawButton button, GachaCurrencyType currency)
    {
        // This has to come before Ask, which passes no currency to the manager.
        GachaManager.GetInstance().GachaCostType = currency;
        button.Ask();
    }
}
