using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The present offers of the time sale, the part of the shop whose goods change every few hours.</summary>
public sealed class DiscountShopData
{
    /// <summary>When these offers came, in milliseconds of the server's clock, or −1 before the server has sent any.</summary>
    public long lastRefreshTime { get; private set; } = -1;

    /// <summary>The ids of the offers, or null if there are none.</summary>
    public List<int>? listItemId { get; private set; }

    /// <summary>The ids of the offers that the player has bought, or null if there are none.</summary>
    public List<int>? listBoughtId { get; private set; }

    /// <summary>Reads the offers from a reply. If the player hasn't seen them yet, the shop's entrance says "new".</summary>
    public void readData(JsonObject data)
    {
        lastRefreshTime = data.Long("refreshTime", lastRefreshTime);
        listItemId = stringIdsToList(data.Text("mDiscountShopIds", ""));
        listBoughtId = stringIdsToList(data.Text("haveBuyIds", ""));
        if (NewIconManager.GetInstance().HasUnseenDiscounts()) MyPageManager.GetInstance().discountShopIsNew = true;
    }

    public static List<int>? stringIdsToList(string ids) => ids.Length == 0 ? null : CompactText.Ids(ids);
}
