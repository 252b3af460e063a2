/*
 * Adds to each Money value what the interface shows of it: icon, caption, the amount held and the
 * cap. Nothing is stored here; each read looks the value up again, the amounts in DataManage. So
 * MoneyChip and PriceTag notice a change only because they read Owned again in their frames. In
 * the switches for icon, caption and amount, a kind without an arm of its own is treated as
 * Crystals.
 */
namespace Yorunami.Client;

public static class MoneyFacts
{
    extension(Money money)
    {
        // Paid and free crystals have no arm here, so they share the picture of Crystals.
        public Sprite? Icon => Resources.Find<Sprite>(money switch
        {
            Money.Stamina => "icon/stamina",
            Money.ArenaTickets => "icon/arena",
            Money.Gold => "icon/gold",
            Money.GachaPoints => "icon/point",
            Money.Medals => "icon/item-medal-redwhite",
            Money.FestivalCoins => "icon/item-festival-coin",
            _ => "icon/crystal",
        });

        public string Caption => LanguageManager.Get(money switch
        {
            Money.Stamina => "moneyStamina",
            Money.ArenaTickets => "moneyArenaTickets",
            Money.Gold => "moneyGold",
            Money.PaidCrystals => "moneyPaidCrystals",
            Money.FreeCrystals => "moneyFreeCrystals",
            Money.GachaPoints => "moneyGachaPoints",
            Money.Medals => "moneyMedals",
            Money.FestivalCoins => "moneyFestivalCoins",
            _ => "moneyCrystals",
        });

        public int Owned
        {
            get
            {
                // Until the player is known every kind counts as 0, even the festival coins, which
                // are not read from the player.
                if (DataManage.GetInstance().playerData is not { } player) return 0;

                // The player's coin includes the free ones. With coin 500 and freeCoin 120,
                // Crystals gives 500, FreeCrystals 120 and PaidCrystals 380.
                return money switch
                {
                    Money.Stamina => player.missionEn,
                    Money.ArenaTickets => player.arenaEn,
                    Money.Gold => player.gold,
                    Money.PaidCrystals => player.coin - player.freeCoin,
                    Money.FreeCrystals => player.freeCoin,
                    Money.GachaPoints => player.gachaPt,
                    Money.Medals => player.redwhiteCoin,
                    Money.FestivalCoins => DataManage.GetInstance().dropEventShopCoin,
                    _ => player.coin,
                };
            }
        }

        /// <summary>
        /// The amount up to which the currency recovers by itself, or null if it doesn't recover. Before the player is known, it
        /// is 0.
        /// </summary>
        public int? Cap => money switch
        {
            // A player who isn't completely known has the rank 0, which isn't in the table of ranks.
            Money.Stamina => DataManage.GetInstance().playerData is { rank: > 0 } player ? player.StaminaCap : 0,
            Money.ArenaTickets => DataManage.GetInstance().systemInfoData?.areaEnMax ?? 0,
            _ => null,
        };
    }
}
