namespace Yorunami.Client;

/// <summary>
/// The gacha screen's tab for tickets, which look like postcards. Each colour of ticket has a gacha of its own.
/// </summary>
public sealed class GachaMemoryUI : Component
{
    [Wired] public DrawButton GachaBtn = null!;
    [Wired] public GachaBanner banner = null!;
    [Wired] public Postcard allBtn = null!, huoBtn = null!, shuiBtn = null!, fengBtn = null!, guangBtn = null!, anBtn = null!;
    [Wired] public Image showImage = null!;
    [Wired] public Text showTxt = null!, descriptionTxt = null!, heldCaption = null!;
    [Wired] public Counter heldTxt = null!;

    /// <summary>The chosen colour of ticket. The colours from 0 to 5 are platinum, red, blue, green, white and black.</summary>
    public int gachaType { get; private set; }

    public MGacha? gachaData { get; private set; }

    private Postcard[] Cards => field ??= [allBtn, huoBtn, shuiBtn, fengBtn, guangBtn, anBtn];

    public GachaCurrencyType GetGachaType() => Cards[gachaType].currency;

    /// <summary>Whether the player has no ticket of the chosen colour.</summary>
    public bool IsShowButtonMask() => GetGachaType().Held < 1;

    public void RefreshTicketNum()
    {
        foreach (var card in Cards) card.ShowCount();

        var chosen = Cards[gachaType];
        showImage.Sprite = chosen.largePicture;
        showImage.Color = chosen.tint;
        GachaBtn.icon.Sprite = chosen.picture;
        showTxt.Value = chosen.currency.Title;
        heldCaption.Value = chosen.currency.Title;
        heldTxt.Show(chosen.currency.Held);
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

    /// <summary>Shows the gacha for the chosen colour of ticket.</summary>
    public void ShowModel()
    {
        setTiggleSel();
        RefreshTicketNum();

        // When the currency is set, the gacha screen also shows the gacha's featured units.
        GachaManager.GetInstance().GachaCostType = GetGachaType();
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
        allBtn.toggle.Changed.Add(OnSelAllEvent);
        huoBtn.toggle.Changed.Add(OnSelHuoEvent);
        shuiBtn.toggle.Changed.Add(OnSelShuiEvent);
        fengBtn.toggle.Changed.Add(OnSelFengEvent);
        guangBtn.toggle.Changed.Add(OnSelGuangEvent);
        anBtn.toggle.Changed.Add(OnSelAnEvent);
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
