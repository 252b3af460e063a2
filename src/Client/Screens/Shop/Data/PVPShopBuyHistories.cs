using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>How often the player has bought an offer of the exchange shop.</summary>
public sealed class PVPShopBuyHistories
{
    public int mExchangeShopId { get; set; }
    public int amount { get; set; }

    /// <summary>When the player made the first of these purchases, in milliseconds.</summary>
    public long firstShoppingTime { get; set; }

    public DateTime FirstTime => GlobalManager.GetTime(firstShoppingTime);

    public void ReadData(JsonObject data)
    {
        mExchangeShopId = data.Int("mExchangeShopId");
        amount = data.Int("amount");
        firstShoppingTime = data.Long("firstShoppingTime", 0);
    }
}
