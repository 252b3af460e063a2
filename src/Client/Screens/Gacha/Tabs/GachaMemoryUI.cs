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

    public void RefreshTicketNum()
    {
        foreach (var card in Cards) card.ShowCount();
        var (chosen, currency) = (Cards[gachaType], GetGachaType());
        (showImage.Sprite, showImage.Color, GachaBtn.icon.Sprite) = (chosen.largePicture, chosen.tint, chosen.picture);
        showTxt.Value = heldCaption.Value = currency.Title;
        heldTxt.Show(currency.Held);
        RefreshGachaData();
    }

    public void RefreshGachaData()
    {
        gachaData = GachaManager.GetInstance().OpenGachas(GetGachaType()).FirstOrDefault();
        if (gachaData is null) Log.Warning("没有满足当前时段的 Gacha PT 数据");
        GachaBtn.Show(gachaData);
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

    protected override void OnStarted()
    {
        setTiggleSel();
        foreach (var (type, card) in Cards.Index()) card.toggle.Changed.Add(isSel => Select(type, isSel));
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
