namespace Yorunami.Client;

/// <summary>
/// The crystal tab: a banner for each open gacha. Three are in view; scrolling moves the choice through them, and moves the
/// banners themselves only when there are more.
/// </summary>
public sealed class GachaCrystalUI : Component
{
    private const int InView = 3;

    [Wired] public Button upBtn = null!, downBtn = null!;
    [Wired] public GachaScrollRect scrollRect = null!;

    /// <summary>Shows the first gacha, and is the pattern of the other banners.</summary>
    [Wired] public GachaCrystalUIChild child = null!;

    private readonly List<GachaCrystalUIChild> children = [];

    public List<MGacha> gachaDataList { get; private set; } = [];
    public int curDataIndex { get; private set; }
    public MGacha? gachaData => gachaDataList.ElementAtOrDefault(curDataIndex);

    private static GachaManager Manager => GachaManager.GetInstance();

    public void InitData()
    {
        RefreshGachaDataList();
        scrollRect.Content!.AnchoredPosition = Vector2.Zero;
        scrollRect.MoveToIndex(0);
    }

    public void InitData(int index)
    {
        curDataIndex = index;
        upBtn.Owner.SetActive(index > 0);
        downBtn.Owner.SetActive(index < gachaDataList.Count - 1);
        foreach (var (place, banner) in children.Index()) banner.SetChosen(place == index);
        if (Owner.ActiveSelf) TellChoice();
    }

    /// <summary>Makes the chosen banner's gacha the controller's.</summary>
    public void TellChoice() =>
        Manager.SetType(GachaCurrencyType.coin, Manager.OpenGachas(GachaCurrencyType.coin).FindIndex(each => each == gachaData));

    /// <summary>The choice stays with its gacha, wherever that stands now.</summary>
    public void limite_shop_refresh()
    {
        if (!Owner.IsActive || Manager.IsDrawing) return;
        var before = gachaData;
        RefreshGachaDataList();
        scrollRect.MoveToIndex(gachaDataList.FindIndex(gacha => gacha == before));
    }

    /// <summary>All banners turn with the featured units.</summary>
    public void RefreshBannerIcon(int index) => children.ForEach(banner => banner.RefreshBannerIcon(index));

    public void ClickUpBtn() => Switch(isUp: true);

    public void ClickDownBtn() => Switch(isUp: false);

    public void Switch(bool isUp) => Choose(curDataIndex + (isUp ? -1 : 1));

    public void OnMoveToIndex(int index) => InitData(index);

    public void OnGachaEvent() => children[curDataIndex].OnGachaEvent();

    internal void Choose(GachaCrystalUIChild banner) => Choose(children.IndexOf(banner));

    protected override void OnCreated()
    {
        scrollRect.onMoveToIndex = OnMoveToIndex;
        children.Add(child);
    }

    protected override void OnEnabled()
    {
        if (gachaData is not null) limite_shop_refresh();
    }

    protected override void OnLateFrame()
    {
        var place = Math.Clamp(scrollRect.Place, -0.2f, children.Count - 0.8f);
        var first = Math.Clamp(place - 1, 0, Math.Max(children.Count - InView, 0));
        for (var i = 0; i < children.Count; i++)
            children[i].Arrange(i - first, i - place, scrollRect.Content!.AnchoredPosition.Y);
    }

    private void Choose(int index)
    {
        if (index == curDataIndex || index < 0 || index >= gachaDataList.Count) return;
        UiSound.Swipe();
        scrollRect.MoveToIndex(index);
    }

    // The first banner, the pattern of the others, stays without any gacha too.
    private void RefreshGachaDataList()
    {
        gachaDataList = Manager.OpenGachas(GachaCurrencyType.coin);
        var count = Math.Max(gachaDataList.Count, 1);
        while (children.Count < count) children.Add(child.Owner.Copy(child.Owner.Parent).Get<GachaCrystalUIChild>()!);
        children[count..].ForEach(spare => spare.Owner.Destroy());
        children.RemoveRange(count, children.Count - count);
        foreach (var (place, banner) in children.Index()) banner.InitData(gachaDataList.ElementAtOrDefault(place));
        scrollRect.Init(scrollRect.Transform.Height, gachaDataList.Count);
        downBtn.Transform.AnchoredPosition = new Vector2(0, -Math.Min(count, InView) * GachaCrystalUIChild.Pitch);
    }
}
