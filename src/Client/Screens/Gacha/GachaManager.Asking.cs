namespace Yorunami.Client;

public sealed partial class GachaManager
{
    private const string ShortageFormat = "<color=#FF0000FF>{0}</color>";

    /// <summary>The icon of the currency that the next draw costs. The button that starts the draw sets it.</summary>
    public Sprite? memoryIcon { get; set; }

    /// <summary>
    /// How much of the chosen currency the player had when the game last asked them whether to draw. This can be any currency,
    /// not only tickets.
    /// </summary>
    public int ticketNum { get; private set; }

    /// <summary>
    /// Whether a draw from this gacha would be free. The player's first single draw for crystals is free. The tutorial leads to
    /// this draw, but it stays free if the player makes it later.
    /// </summary>
    public static bool IsFreeDraw(MGacha gacha) =>
        DataManage.Player.hasTreat && gacha is { priceType: (int)GachaCurrencyType.coin, multipleFlg: false };

    public static void TellClosed() => Offers.Notice(LanguageManager.Get("gachaClosed")).Show();

    public bool IsCanGacha(bool multipleFlg)
    {
        var isFull = multipleFlg ? DataManage.Player.UnitIsFullMulti : DataManage.Player.UnitIsFull;
        if (isFull || gachaData is not { } gacha) return false;
        return IsFreeDraw(gacha) || _costType.Held >= gacha.price;
    }

    /// <summary>Opens the shop, which also sells room for more units.</summary>
    public void EnterBuyUnitBoxEvent()
    {
        if (PlayerData.isOpenShop) Entrances.Shop();
    }

    private bool CheckIsOpen(MGacha gacha)
    {
        var isOpen = OpenGachas(_costType).Contains(gacha);
        if (!isOpen) TellClosed();
        return isOpen;
    }

    private MessageBoxData Confirmation(MGacha gacha, bool multipleFlg, Action confirmed)
    {
        var isFree = IsFreeDraw(gacha);
        var price = isFree ? 0 : gacha.price;
        var question = isFree ? LanguageManager.Get("gachaTreat") : GetGachaPropUpStr(gacha.price, multipleFlg);
        return new MessageBoxData
        {
            type = MessageBoxType.MultiButton,
            style = MessageBoxStyle.Special,
            hasHeadline = true,
            msg = $"{gacha.name}\n{question}",
            specialIcon = memoryIcon,
            specialStr = $"{ticketNum}",
            changes = [new Change(memoryIcon, _costType.Title, ticketNum, ticketNum - price)],
            enterLabel = LanguageManager.Get("shi"),
            cancelLabel = LanguageManager.Get("bushi"),
            enterCallBack = confirmed,
        };
    }

    // The question whether to draw at this price.
    private string GetGachaPropUpStr(int price, bool multipleFlg)
    {
        if (_costType.IsTicket) return LanguageManager.Get("shiyongzhaohuanjuangacha", _costType.ColourName, price);
        if (_costType.IsPoints) return LanguageManager.Get("shiyonggachaptgacha", price);
        return LanguageManager.Get(
            multipleFlg ? "shiyongshuijingacha10" : "shiyongshuijingacha", GlobalManager.GetThousandNum(price));
    }

    private MessageBoxData Shortage(MGacha gacha) => _costType == GachaCurrencyType.coin
        ? Offers.TooDear(gacha.price, Offers.OpenCrystalShop)
        : Offers.Notice(TypeString());

    // The text that tells the player that there are too few points or tickets.
    private string TypeString()
    {
        var text = _costType.IsTicket
            ? LanguageManager.Get("zhaohuanjuanbuzhu")
            : _costType.Title + LanguageManager.Get("bunengchouqumolin");
        return string.Format(ShortageFormat, text);
    }
}
