using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The discount shop's current line-up.</summary>
public sealed class DiscountShopData
{
    private const string SeenKey = "refreshTime";

    public long lastRefreshTime { get; private set; } = -1;
    public List<int>? listItemId { get; private set; }
    public List<int>? listBoughtId { get; private set; }

    /// <summary>A line-up that this device has not seen lights the shop's "new" mark.</summary>
    public void readData(JsonObject data)
    {
        (lastRefreshTime, listItemId, listBoughtId) = (
            data.Long("refreshTime", lastRefreshTime),
            stringIdsToList(data.Text("mDiscountShopIds", "")),
            stringIdsToList(data.Text("haveBuyIds", "")));
        if (Preferences.GetText(SeenKey) != $"{lastRefreshTime}")
            MyPageManager.GetInstance().discountShopIsNew = true;
        Preferences.SetText(SeenKey, $"{lastRefreshTime}");
    }

    public static List<int>? stringIdsToList(string ids) => ids.Length == 0 ? null : CompactText.Ids(ids);
}
