using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The discount shop's current line-up.</summary>
public sealed class DiscountShopData
{
    public long lastRefreshTime { get; private set; } = -1;
    public List<int>? listItemId { get; private set; }
    public List<int>? listBoughtId { get; private set; }

    /// <summary>A line-up that the player has not looked at lights the shop's "new" mark.</summary>
    public void readData(JsonObject data)
    {
        (lastRefreshTime, listItemId, listBoughtId) = (
            data.Long("refreshTime", lastRefreshTime),
            stringIdsToList(data.Text("mDiscountShopIds", "")),
            stringIdsToList(data.Text("haveBuyIds", "")));
        if (NewIconManager.GetInstance().HasUnseenDiscounts()) MyPageManager.GetInstance().discountShopIsNew = true;
    }

    public static List<int>? stringIdsToList(string ids) => ids.Length == 0 ? null : CompactText.Ids(ids);
}
