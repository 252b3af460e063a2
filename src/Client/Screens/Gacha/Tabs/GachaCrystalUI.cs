namespace Yorunami.Client;

/// <summary>
/// The gacha screen's tab for crystals, with a banner for each open gacha. Scrolling moves the choice from banner to banner. The
/// banners themselves move only if there are more than the three that fit.
/// </summary>
public sealed class GachaCrystalUI : Component
{
    public const int BannersInView = 3;

    [Wired] public Button upBtn = null!, downBtn = null!;
    [Wired] public GachaScrollRect scrollRect = null!;

    /// <summary>The first gacha's banner.</summary>
    [Wired] public GachaCrystalUIChild child = null!;

    private readonly List<GachaCrystalUIChild> children = [];

    public List<MGacha> gachaDataList { get; private set; } = [];

    public int curDataIndex { get; private set; }

    /// <summary>The chosen gacha, or null if none is open.</summary>
    public MGacha? gachaData => gachaDataList.ElementAtOrDefault(curDataIndex);

    private static GachaManager Manager => GachaManager.GetInstance();

    public void InitData()
    {
        RefreshGachaDataList();
        scrollRect.Content!.AnchoredPosition = Vector2.Zero;
        scrollRect.MoveToIndex(0);
    }

    /// <summary>Makes the banner with this index the chosen one.</summary>
    public void InitData(int index)
    {
        curDataIndex = index;
        upBtn.Owner.SetActive(index > 0);
        downBtn.Owner.SetActive(index < gachaDataList.Count - 1);
        foreach (var (place, banner) in children.Index()) banner.SetChosen(place == index);
        if (Owner.ActiveSelf) TellChoice();
    }

    public void TellChoice()
    {
        // The manager counts only the gachas that are open now. If the chosen one has closed, the index is −1, and the manager
        // keeps the gacha that it had.
        var index = Manager.OpenGachas(GachaCurrencyType.coin).FindIndex(gacha => gacha == gachaData);
        Manager.SetType(GachaCurrencyType.coin, index);
    }

    /// <summary>Updates the banners after a gacha has opened or closed.</summary>
    public void limite_shop_refresh()
    {
        if (!Owner.IsActive || Manager.IsDrawing) return;
        var before = gachaData;
        RefreshGachaDataList();

        // The index of a gacha that has closed is −1, which the list takes for 0.
        scrollRect.MoveToIndex(gachaDataList.FindIndex(gacha => gacha == before));
    }

    /// <summary>Shows on all banners the picture for the featured unit with this index.</summary>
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
        // Before the first InitData there is no list yet.
        if (gachaData is not null) limite_shop_refresh();
    }

    protected override void OnLateFrame()
    {
        // The player can drag the choice a little beyond the first and the last banner.
        const float overshoot = 0.2f;
        var last = children.Count - 1;
        var place = Math.Clamp(scrollRect.Place, -overshoot, last + overshoot);

        // The chosen banner is in the middle of those in view, where that is possible.
        var first = Math.Clamp(place - 1, 0, Math.Max(children.Count - BannersInView, 0));

        // The scroll area only measures how far the player has dragged. Arrange places the banners, and undoes the distance by
        // which the scroll area has moved them.
        var scrolled = scrollRect.Content!.AnchoredPosition.Y;
        for (var i = 0; i < children.Count; i++) children[i].Arrange(row: i - first, rowsFromChosen: i - place, scrolled);
    }

    private void Choose(int index)
    {
        if (index == curDataIndex || index < 0 || index >= gachaDataList.Count) return;
        UiSound.Swipe();
        scrollRect.MoveToIndex(index);
    }

    private void RefreshGachaDataList()
    {
        gachaDataList = Manager.OpenGachas(GachaCurrencyType.coin);

        // The first banner stays even if no gacha is open, since the others are copied from it.
        var count = Math.Max(gachaDataList.Count, 1);
        while (children.Count < count) children.Add(child.Owner.Copy(child.Owner.Parent).Get<GachaCrystalUIChild>()!);
        children[count..].ForEach(spare => spare.Owner.Destroy());
        children.RemoveRange(count, children.Count - count);
        foreach (var (place, banner) in children.Index()) banner.InitData(gachaDataList.ElementAtOrDefault(place));

        // To move the choice by one banner, the player has to drag over the whole height of the list.
        scrollRect.Init(heightOfItem: scrollRect.Transform.Height, gachaDataList.Count);
        downBtn.Transform.AnchoredPosition = new Vector2(0, -Math.Min(count, BannersInView) * GachaCrystalUIChild.Pitch);
    }
}
