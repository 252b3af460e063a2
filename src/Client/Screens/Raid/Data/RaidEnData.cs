namespace Yorunami.Client;

/// <summary>The energy that a raid fight costs, which the player knows as penlights. Only the server takes it away.</summary>
public sealed class RaidEnData : EnManager.EnData
{
    private static int RefillPrice => DataManage.Parameters.fillRaidBossEnCost;

    /// <summary>
    /// Whether the player had this many penlights at the last <see cref="EnManager.EnData.Update"/>. If not, this offers a
    /// refill.
    /// </summary>
    public override bool CheckEnough(int value)
    {
        if (curValue < value) OfferRefill();
        return base.CheckEnough(value);
    }

    /// <summary>
    /// Whether the player has this many penlights. If not, a box says so. Despite its name, this spends none, and nothing in the
    /// game calls it.
    /// </summary>
    public override bool Use(int value)
    {
        if (Update().curValue < value) MessageBoxManage.ShowOneBtnPopup(text: "not en");
        return curValue >= value;
    }

    public override void Buy()
    {
        if (!ValidateManager.CoinIsEnough(RefillPrice))
        {
            Offers.Question("raidBoss12", Offers.OpenCrystalShop).AsPurchase().Show();
            return;
        }

        if (!RaidEventManager.IsBusy(SceneConstant.UIContainer))
            SceneConstant.UIContainer.Ask<RaidEventApi>(request => request.BuyRaidEn());
    }

    public void OfferRefill()
    {
        var icon = Resources.Find<Sprite>("icon/item-penlight");
        var refill = new Change(icon, LanguageManager.Get("raidPenlights"), Before: curValue, After: maxValue, Full: maxValue);
        Offers.Priced("raidBoss7", RefillPrice, Buy).For(refill).Show();
    }
}
