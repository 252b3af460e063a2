namespace Yorunami.Client;

// What the player is asked and told before a draw.
public sealed partial class GachaManager
{
    private const string ShortageColour = "<color=#FF0000FF>{0}</color>";

    /// <summary>The picture of what is about to be spent; whoever starts a draw sets it.</summary>
    public Sprite? memoryIcon { get; set; }

    /// <summary>The player's amount of the currency at the last question.</summary>
    public int ticketNum { get; private set; }

    /// <summary>The server takes nothing for the draw that the tutorial leads to, whenever it is made.</summary>
    public static bool IsTreat(MGacha gacha) =>
        DataManage.Player.hasTreat && gacha is { priceType: (int)GachaCurrencyType.coin, multipleFlg: false };

    public static void TellClosed() => Offers.Notice(LanguageManager.Get("gachaClosed")).Show();

    public bool IsCanGacha(bool multipleFlg) =>
        !DataManage.Player.UnitIsFull && !(multipleFlg && DataManage.Player.UnitIsFullMulti)
        && gachaData is { } gacha && (IsTreat(gacha) || _costType.Held >= gacha.price);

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
        ticketNum = _costType.Held;

        // Read while the player reads, it costs the summon no frame.
        ResoucesManage.ReadAhead(PrefabPaths.GACHA_RESULE_UI_PATH);
        return new MessageBoxData
        {
            type = MessageBoxType.MultiButton,
            style = MessageBoxStyle.Special,
            hasHeadline = true,
            msg = $"{gacha.name}\n{(IsTreat(gacha) ? LanguageManager.Get("gachaTreat") : GetGachaPropUpStr(gacha.price, multipleFlg))}",
            specialIcon = memoryIcon,
            specialStr = $"{ticketNum}",
            changes = [new Change(memoryIcon, _costType.Title, ticketNum, ticketNum - (IsTreat(gacha) ? 0 : gacha.price))],
            enterLabel = LanguageManager.Get("shi"),
            cancelLabel = LanguageManager.Get("bushi"),
            enterCallBack = confirmed,
        };
    }

    private string GetGachaPropUpStr(int price, bool multipleFlg) =>
        _costType.IsTicket ? LanguageManager.Get("shiyongzhaohuanjuangacha", _costType.ColourName, price)
        : _costType.IsPoints ? LanguageManager.Get("shiyonggachaptgacha", price)
        : LanguageManager.Get(multipleFlg ? "shiyongshuijingacha10" : "shiyongshuijingacha", GlobalManager.GetThousandNum(price));

    private MessageBoxData Shortage(MGacha gacha) => _costType == GachaCurrencyType.coin
        ? Offers.TooDear(gacha.price, Offers.OpenCrystalShop)
        : Offers.Notice(TypeString());

    private string TypeString() => string.Format(
        ShortageColour,
        _costType.IsTicket
            ? LanguageManager.Get("zhaohuanjuanbuzhu")
            : _costType.Title + LanguageManager.Get("bunengchouqumolin"));
}
