namespace Yorunami.Client;

/// <summary>Groups the shop's entries into tabs as their table is loaded.</summary>
public sealed class MShopTabManager : AbsSingleBase<MShopTabManager>
{
    private const int TimeLimitedTab = 999;

    private readonly Dictionary<int, List<MShop>> shopTabList = [];
    private readonly List<string> shopTabLableList = [];
    private List<List<MShop>>? shopDataList;

    public int platForm => UpdateInfoManager.platForm;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    public void AddMShopData(MShop entry)
    {
        if (entry.platform != 0 && entry.platform != platForm) return;

        // An entry whose sale begins later appears after the next start of the game.
        if (entry.tab == TimeLimitedTab && !entry.IsOnSale(Now)) return;

        bool isNewTab = shopTabList.TryAdd(entry.tab, []);
        if (isNewTab) shopTabLableList.Add(entry.tab_name);
        shopTabList[entry.tab].Add(entry);
    }

    /// <summary>The labels of the tabs, in the order in which the table first names them.</summary>
    public List<string> GetShopTabNameList() => shopTabLableList;

    /// <summary>The entries of each tab, in the order of the tabs' numbers.</summary>
    public List<List<MShop>> GetShopDataList() =>
        shopDataList ??= [.. shopTabList.Keys.Order().Select(tab => shopTabList[tab])];

    public int SortFunction(int tab, int other) => tab.CompareTo(other);

    public List<MShop>? GetShopDataListOfTable(int tab)
    {
        if (shopTabList.TryGetValue(tab, out var entries)) return entries;

        // This is for developers: only a faulty table lacks a tab for which the game asks.
        MessageBoxManage.ShowOneBtnPopup($"没有找到对应的商店数据 : tab = {tab}", enterLabel: "");
        return null;
    }

    /// <summary>Whether none of the entries is on sale at this time. If there is no list, this is false.</summary>
    public bool GetShopIsLimit(List<MShop>? entries) => entries is not null && !entries.Exists(entry => entry.IsOnSale(Now));

    /// <summary>The number of the tab to which these entries belong, or −1 if there are none.</summary>
    public int GetShopTableType(List<MShop> entries) => entries is [var first, ..] ? first.tab : -1;
}
