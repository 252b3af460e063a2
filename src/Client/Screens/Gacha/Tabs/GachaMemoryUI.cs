namespace Yorunami.Client;

/// <summary>The ticket tab: a gacha for each colour of postcard.</summary>
public sealed class GachaMemoryUI : Component
{
    [Wired] public DrawButton GachaBtn = null!;
    [Wired] public GachaBanner banner = null!;
    [Wired] public Postcard allBtn = null!, huoBtn = null!, shuiBtn = null!, fengBtn = null!, guangBtn = null!, anBtn = null!;
    [Wired] public Image showImage = null!;
    [Wired] public Text showTxt = null!, descriptionTxt = null!, heldCaption = null!;
    [Wired] public Counter heldTxt = null!;

    /// <summary>The chosen card: platinum, red, blue, green, white, black.</summary>
    public int gachaType { get; private set; }

    public MGacha? gachaData { get; private set; }

    private Postcard[] Cards => field ??= [allBtn, huoBtn, shuiBtn, fengBtn, guangBtn, anBtn];

    public GachaCurrencyType GetGachaType() => Cards[gachaType].currency;

    /// <summary>The player has no ticket of the chosen colour.</summary>
    public bool IsShowButtonMask() => GetGachaType().Held < 1;

    public void RefreshTicketNum()
    {
        foreach (var card in Cards) card.ShowCount();
        var (chosen, currency) = (Cards[gachaType], GetGachaType());
        (showImage.Sprite, showImage.Color, GachaBtn.icon.Sprite) = (chosen.largePicture, chosen.tint, chosen.picture);
        showTxt.Value = heldCaption.Value = currency.Title;
        heldTxt.Show(currency.Held);
        heldTxt.Color = IsShowButtonMask() ? Palette.Alert : Palette.GoldLight;
        RefreshGachaData();
    }

    public void RefreshGachaData()
    {
        gachaData = GachaManager.GetInstance().OpenGachas(GetGachaType()).FirstOrDefault();
        if (gachaData is null) Log.Warning("没有满足当前时段的 Gacha PT 数据");
        GachaBtn.Show(gachaData);
        GachaBtn.Owner.SetActive(gachaData is not null);
        descriptionTxt.Value = MasterDataManage.GetMasterData<MItem>(gachaData?.mItemIdCost ?? 0)?.description ?? "";
    }

    public void RefreshBannerIcon(int index) => banner.Show(gachaData, index);

    public void ShowModel()
    {
        setTiggleSel();
        RefreshTicketNum();
        GachaManager.GetInstance().SetType(GetGachaType(), -1);
    }

    public void OnGachaEvent() => GachaBtn.Ask();

    public void OnSelAllEvent(bool isSel) => Select(0, isSel);

    public void OnSelHuoEvent(bool isSel) => Select(1, isSel);

    public void OnSelShuiEvent(bool isSel) => Select(2, isSel);

    public void OnSelFengEvent(bool isSel) => Select(3, isSel);

    public void OnSelGuangEvent(bool isSel) => Select(4, isSel);

    public void OnSelAnEvent(bool isSel) => Select(5, isSel);

    protected override void OnStarted()
    {
        setTiggleSel();
        Action<bool>[] handlers = [OnSelAllEvent, OnSelHuoEvent, OnSelShuiEvent, OnSelFengEvent, OnSelGuangEvent, OnSelAnEvent];
        foreach (var (card, handler) in Cards.Zip(handlers)) card.toggle.Changed.Add(handler);
    }

    private void setTiggleSel()
    {
        Cards[gachaType].toggle.SetSilently(true);
        foreach (var (type, card) in Cards.Index()) card.Lift(type == gachaType);
    }

    private void Select(int type, bool isSel)
    {
        if (!isSel || type == gachaType) return;
        gachaType = type;
        ShowModel();
        UiSound.Select();
    }
}
