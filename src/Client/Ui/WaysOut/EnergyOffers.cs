namespace Yorunami.Client;

internal static class EnergyOffers
{
    private const int ArenaTicketShopId = 310016;

    /// <summary>Offers stamina to a player who has too little for a quest.</summary>
    public static void OfferStamina() => AskToRefill("huifuapqueren", RefillStamina);

    /// <summary>Offers stamina to a player who has pressed the "+" beside it. If it is full, this only says so.</summary>
    public static void TopUpStamina() => TopUpStamina(RefillStamina);

    public static void TopUpStamina(Action pay)
    {
        if (Money.Stamina.Owned >= Money.Stamina.Cap) Toast.Show(LanguageManager.Get("standbyStaminaFull"));
        else AskToRefill("standbyRefill", pay);
    }

    public static void AskToRefill(string questionKey, Action pay) =>
        Offers.Priced(questionKey, DataManage.Parameters.fillMissionEnCost, pay).For(Change.Filling(Money.Stamina)).Show();

    /// <summary>Buys stamina without another question. If the player has too few crystals, this offers some.</summary>
    public static void RefillStamina()
    {
        Offers.Spend(DataManage.Parameters.fillMissionEnCost, () =>
            SceneConstant.UIContainer
                .Ask<FillMissionEnApi>(request => request.FillMissionEnRequest())
                .Then(TellStaminaRefilled));
    }

    /// <summary>Offers arena tickets to a player who has none. A second question then names the price.</summary>
    public static void OfferArenaTickets() =>
        Offers.Question("zhandounengliangbuzhushifougoumai", NameArenaPrice, cancelKey: "quxiao").Show();

    private static void NameArenaPrice()
    {
        int price = Offers.PriceOf(ArenaTicketShopId);
        Offers.Priced("quedingyaoshiyongxgeshuijinlaihuifunengliangma", price, Pay, cancelKey: "quxiao")
            .For(Change.Gaining(Money.ArenaTickets, Offers.ProductOf(ArenaTicketShopId).amount)).AsPurchase().Show();

        void Pay() => Offers.Spend(price, BuyArenaTickets);
    }

    private static void BuyArenaTickets() =>
        Offers.Buy(ArenaTicketShopId).Then(() => EngineEventManager.Post(EngineEventType.ARENA_REFRESH_ENERGY_EVENT));

    private static void TellStaminaRefilled()
    {
        var player = DataManage.Player;
        Offers.Notice("行動力を回復しました。").WithIcon("apIcon", $"{player.missionEn}/{player.StaminaCap}").Show();
    }
}
