/*
 * Adds to each gacha currency its kind, the amount the player holds and its display name.
 * GachaManager compares Held with a draw's price and shows Title in its questions. IsPoints and
 * IsTicket sort the currencies by ranges of enum numbers, and Held and Title build on them.
 */
namespace Yorunami.Client;

public static class GachaCurrencyFacts
{
    extension(GachaCurrencyType currency)
    {
        // Covers the numbers 2 to 4, as IsTicket covers 5 to 10. A new enum value inside either
        // range would join that kind.
        public bool IsPoints => currency is >= GachaCurrencyType.gachaPT100 and <= GachaCurrencyType.gachaPT10000;

        public bool IsTicket => currency is >= GachaCurrencyType.huo and <= GachaCurrencyType.all;

        public int Held
        {
            get
            {
                // Without player data, the amount is 0 rather than an error.
                if (DataManage.GetInstance().playerData is not { } player) return 0;
                // The three point currencies share one balance. The switch below has no case for
                // them and would give 0.
                if (currency.IsPoints) return player.gachaPt;
                return currency switch
                {
                    GachaCurrencyType.coin => player.coin, // The player knows them as crystals.
                    GachaCurrencyType.huo => player.ticketRed,
                    GachaCurrencyType.shui => player.ticketBlue,
                    GachaCurrencyType.feng => player.ticketGreen,
                    GachaCurrencyType.guang => player.ticketWhite,
                    GachaCurrencyType.an => player.ticketBlack,
                    GachaCurrencyType.all => player.ticketPlatinum,
                    _ => 0,
                };
            }
        }

        /// <summary>The name of a ticket's colour, as it stands before the word for a ticket.</summary>
        public string ColourName => LanguageManager.Get(currency switch
        {
            GachaCurrencyType.huo => "huozhj",
            GachaCurrencyType.shui => "shuizhj",
            GachaCurrencyType.feng => "fengzhj",
            GachaCurrencyType.guang => "guangzhj",
            GachaCurrencyType.an => "anzhj",
            _ => "quanzhj",
        });

        public string Title
        {
            get
            {
                // ColourName falls back to the all-element name for non-tickets, so it is only
                // used after this test.
                if (currency.IsTicket) return currency.ColourName + LanguageManager.Get("piao");
                return LanguageManager.Get(currency.IsPoints ? "gachaPoint" : "hongbaoshi");
            }
        }
    }
}
