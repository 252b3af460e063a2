namespace Yorunami.Client;

public static class GachaCurrencyFacts
{
    extension(GachaCurrencyType currency)
    {
        public bool IsPoints => currency is >= GachaCurrencyType.gachaPT100 and <= GachaCurrencyType.gachaPT10000;

        public bool IsTicket => currency is >= GachaCurrencyType.huo and <= GachaCurrencyType.all;

        /// <summary>How much of it the player has.</summary>
        public int Held => DataManage.GetInstance().playerData is not { } player ? 0 : currency switch
        {
            GachaCurrencyType.coin => player.coin,
            GachaCurrencyType.huo => player.ticketRed,
            GachaCurrencyType.shui => player.ticketBlue,
            GachaCurrencyType.feng => player.ticketGreen,
            GachaCurrencyType.guang => player.ticketWhite,
            GachaCurrencyType.an => player.ticketBlack,
            GachaCurrencyType.all => player.ticketPlatinum,
            _ => currency.IsPoints ? player.gachaPt : 0,
        };

        /// <summary>Of a ticket: the words that stand before "ticket".</summary>
        public string ColourName => LanguageManager.Get(currency switch
        {
            GachaCurrencyType.huo => "huozhj",
            GachaCurrencyType.shui => "shuizhj",
            GachaCurrencyType.feng => "fengzhj",
            GachaCurrencyType.guang => "guangzhj",
            GachaCurrencyType.an => "anzhj",
            _ => "quanzhj",
        });

        public string Title => currency.IsTicket
            ? currency.ColourName + LanguageManager.Get("piao")
            : LanguageManager.Get(currency.IsPoints ? "gachaPoint" : "hongbaoshi");
    }
}
