using System.Globalization;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>How often the player has bought a limited entry of the shop.</summary>
public sealed class PlayerLimitShoppingHistories
{
    public int mShopId { get; set; }
    public int amount { get; set; }
    public long created { get; set; }

    public void ReadData(JsonObject data)
    {
        mShopId = data.Int("mShopId");
        amount = data.Int("amount");
        created = (long)double.Parse(data.Text("created"), CultureInfo.InvariantCulture);
    }
}
