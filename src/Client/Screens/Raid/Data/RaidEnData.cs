namespace Yorunami.Client;

/// <summary>The penlights that a raid fight costs. Only the server spends them.</summary>
public sealed class RaidEnData : EnManager.EnData
{
    private static int RefillPrice => DataManage.Parameters.fillRaidBossEnCost;

    /// <summary>Offers a refill when they are short.</summary>
    public override bool CheckEnough(int value)
    {
        if (curValue < value) OfferRefill();
        return base.CheckEnough(value);
    }

    public override bool Use(int value)
    {
        if (Update().curValue < value) MessageBoxManage.ShowOneBtnPopup("not en");
        return curValue >= value;
    }

    public override void Buy()
    {
        if (!ValidateManager.CoinIsEnough(RefillPrice))
            Offers.Question("raidBoss12", Offers.OpenCrystalShop).AsPurchase().Show();
        else if (!RaidEventManager.IsBusy(SceneConstant.UIContainer))
            SceneConstant.UIContainer.Ask<RaidEventApi>(request => request.BuyRaidEn());
    }

    public void OfferRefill()
    {
        var icon = Resources.Find<Sprite>("icon/item-penlight");
        var refill = new Change(icon, LanguageManager.Get("raidPenlights"), curValue, maxValue, maxValue);
        Offers.Priced("raidBoss7", RefillPrice, Buy).For(refill).Show();
    }
}
