namespace Yorunami.Client;

// From the tap on a draw button to the request.
public sealed partial class GachaManager
{
    private const string ShortageColour = "<color=#FF0000FF>{0}</color>";

    /// <summary>The picture of what is about to be spent; whoever starts a draw sets it.</summary>
    public Sprite? memoryIcon { get; set; }

    /// <summary>The player's amount of the currency at the last question.</summary>
    public int ticketNum { get; private set; }

    /// <summary>The server takes nothing for the draw that the tutorial leads to.</summary>
    public static bool IsTreat => TutorialViewController.Inst.curStep == TutorialViewController.MType.gacha;

    public static void TellClosed() => Offers.Notice(LanguageManager.Get("gachaClosed")).Show();

    public bool IsCanGacha(bool multipleFlg) =>
        !DataManage.Player.UnitIsFull && !(multipleFlg && DataManage.Player.UnitIsFullMulti)
        && gachaData is { } gacha && (IsTreat || _costType.Held >= gacha.price);

    public void SendGachaRequest() => Ask(multipleFlg: false);

    public void SendGachaMultipleRequest() => Ask(multipleFlg: true);

    public void EnterBuyUnitBoxEvent()
    {
        isRequestGacha = true;
        if (PlayerData.isOpenShop) Entrances.Shop();
    }

    private void Ask(bool multipleFlg)
    {
        if (!isRequestGacha)
        {
            Log.Warning("<color=#00FF00>ガチャ実行不可</color>");
            return;
        }
        if (gachaData is not { } gacha)
        {
            TellClosed();
            return;
        }

        (lastGachaData, isRequestGacha) = (gacha, false);
        Log.Warning($"実行Gacha ID:{gacha.id}");
        if (IsCanGacha(multipleFlg)) Confirmation(gacha, multipleFlg).Show();
        else if (ValidateManager.GachaCheck(multipleFlg)) TellShortage(gacha);
    }

    private MessageBoxData Confirmation(MGacha gacha, bool multipleFlg)
    {
        ticketNum = _costType.Held;

        // Read while the player reads, it costs the summon no frame.
        ResoucesManage.ReadAhead(PrefabPaths.GACHA_RESULE_UI_PATH);
        return new MessageBoxData
        {
            type = MessageBoxType.MultiButton,
            style = MessageBoxStyle.Special,
            hasHeadline = true,
            msg = $"{gacha.name}\n{(IsTreat ? LanguageManager.Get("gachaTreat") : GetGachaPropUpStr(gacha.price, multipleFlg))}",
            specialIcon = memoryIcon,
            specialStr = $"{ticketNum}",
            changes = [new Change(memoryIcon, _costType.Title, ticketNum, ticketNum - (IsTreat ? 0 : gacha.price))],
            enterLabel = LanguageManager.Get("shi"),
            cancelLabel = LanguageManager.Get("bushi"),
            enterCallBack = multipleFlg ? EnterGachaMultipleEvent : EnterGachaEvent,
            cancelCallBack = CancelGacnaEvent,
        };
    }

    private string GetGachaPropUpStr(int price, bool multipleFlg) =>
        _costType.IsTicket ? LanguageManager.Get("shiyongzhaohuanjuangacha", _costType.ColourName, price)
        : _costType.IsPoints ? LanguageManager.Get("shiyonggachaptgacha", price)
        : LanguageManager.Get(multipleFlg ? "shiyongshuijingacha10" : "shiyongshuijingacha", GlobalManager.GetThousandNum(price));

    private void TellShortage(MGacha gacha)
    {
        if (_costType == GachaCurrencyType.coin) Offers.Spend(gacha.price, () => { }, whenOver: CancelGacnaEvent);
        else Offers.Notice(TypeString(), msgBoxEnterEvent).Show();
    }

    private string TypeString() => string.Format(
        ShortageColour,
        _costType.IsTicket
            ? LanguageManager.Get("zhaohuanjuanbuzhu")
            : _costType.Title + LanguageManager.Get("bunengchouqumolin"));

    private void CancelGacnaEvent() => isRequestGacha = true;

    private void msgBoxEnterEvent() => isRequestGacha = true;

    private void EnterGachaEvent() => Send<GachaApi>(multipleFlg: false);

    private void EnterGachaMultipleEvent() => Send<MultipleGachaApi>(multipleFlg: true);

    private void Send<TRequest>(bool multipleFlg) where TRequest : DrawApi, new()
    {
        if (!ValidateManager.GachaCheck(multipleFlg)) return;
        SceneConstant.UIContainer.Get<TRequest>()?.Destroy();
        SceneConstant.UIContainer.Add<TRequest>().Request();
        heldBefore = [.. DataManage.GetInstance().heldUnitList];
        DestroyGachaEffectMulti();
    }
}
