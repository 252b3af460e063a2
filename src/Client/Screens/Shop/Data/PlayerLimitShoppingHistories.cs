using System.Globalization;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>How often the player has bought a limited entry of the shop.</summary>
public sealed class PlayerLimitShoppingHistories
{
    public int mShopId { get; set; }
    public int amount { get; set; }

    /// <summary>When the player last bought the entry, in milliseconds.</summary>
    public long created { get; set; }

    public DateTime LastTime => GlobalManager.GetTime(created);

    /// <summary>
    /// Whether the limit's time is over, so that the player can buy the entry again. The time is counted in days from the last
    /// purchase, and a day that has only begun counts as a whole one.
    /// </summary>
    /// <param name="Coefficient">How many periods the limit's time has.</param>
    public bool checkIsBeOverdue(int periodUnit, int Coefficient)
    {
        var days = (GlobalManager.GetInstance().NowDateTime - LastTime).Days + 1;
        return created == 0 || days >= Coefficient * PurchaseLimits.DaysOf((PeriodUnit)periodUnit);
    }

    public void ReadData(JsonObject data)
    {
        mShopId = data.Int("mShopId");
        amount = data.Int("amount");

        // A time that is written with decimals is read too.
        created = (long)double.Parse(data.Text("created"), CultureInfo.InvariantCulture);
    }
}
