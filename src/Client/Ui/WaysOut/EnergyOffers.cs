namespace Yorunami.Client;

/// <summary>Offers stamina and arena energy in exchange for crystals.</summary>
internal static class EnergyOffers
{
    private const int ArenaEnergyShopId = 310016;

    public static void OfferStamina() => OfferStamina(RefillStamina);

    /// <param name="refill">Sends the request, for a screen that awaits the answer itself.</param>
    public static void OfferStamina(Action refill) => AskToRefill("huifuapqueren", Paying(refill));

    /// <summary>The "+" beside the stamina, for which nobody needs to be short of it.</summary>
    public static void TopUpStamina() => TopUpStamina(Paying(RefillStamina));

    /// <inheritdoc cref="TopUpStamina()"/>
    public static void TopUpStamina(Action pay)
    {
        if (Money.Stamina.Owned >= Money.Stamina.Cap) Toast.Show(LanguageManager.Get("standbyStaminaFull"));
        else AskToRefill("standbyRefill", pay);
    }

    public static void AskToRefill(string question, Action pay) =>
        Offers.Priced(question, DataManage.Parameters.fillMissionEnCost, pay).For(Change.Filling(Money.Stamina)).Show();

    public static void OfferArenaEnergy() =>
        Offers.Question("zhandounengliangbuzhushifougoumai", NameArenaPrice, cancelKey: "quxiao").Show();

    private static Action Paying(Action refill) => () => Offers.Spend(DataManage.Parameters.fillMissionEnCost, refill);

    private static void NameArenaPrice()
    {
        int price = Offers.PriceOf(ArenaEnergyShopId);
        Offers.Priced("quedingyaoshiyongxgeshuijinlaihuifunengliangma", price, Pay, cancelKey: "quxiao")
            .For(Change.Gaining(Money.ArenaTickets, Offers.ProductOf(ArenaEnergyShopId).amount)).AsPurchase().Show();

        void Pay() => Offers.Spend(price, BuyArenaEnergy);
    }

    private static void BuyArenaEnergy() =>
        Offers.Buy(ArenaEnergyShopId).Then(() => EngineEventManager.Post(EngineEventType.ARENA_REFRESH_ENERGY_EVENT));

    private static void RefillStamina()
    {
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.FILL_MISSION_REFRESH_VM, ValidateManager.ShowBuyEnergy);
        SceneConstant.UIContainer.Ask<FillMissionEnApi>(request => request.FillMissionEnRequest(RefreshMissionEn.VM));
    }

    /// <summary>Only for an event that says the refill succeeded.</summary>
    public static void TellStaminaRefilled(EngineEvent e)
    {
        var player = DataManage.Player;
        if (e.eventParams is true)
            Offers.Notice("行動力を回復しました。").WithIcon("apIcon", $"{player.missionEn}/{player.StaminaCap}").Show();
    }
}
