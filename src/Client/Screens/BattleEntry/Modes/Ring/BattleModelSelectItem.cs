namespace Yorunami.Client;

/// <summary>One mode on the ring.</summary>
public sealed class BattleModelSelectItem : Component, IPressHandler, IClickHandler
{
    [Wired] public Image eventImg = null!;
    public AlphaGroup? cg;
    public Image? selectImg, maskImg;
    public bool isUpDown;

    /// <summary>The place in the ring's list, and the slot that it stands in now.</summary>
    public int index, showIndex;

    public bool isSel;

    /// <summary>While this is set, taps don't count.</summary>
    public bool isDrag;

    private Vector2 startDragPos;

    public Signal<BattleModelSelectItem> Tapped { get; } = new();

    /// <inheritdoc cref="BattleModeSelectDragChange.Swiped"/>
    public Signal<int> Swiped { get; } = new();

    public void SetSel(bool isSelected)
    {
        isSel = isSelected;
        selectImg?.Owner.SetActive(isSelected);
        ShowMask(!isSelected);
    }

    public void ShowMask(bool isShown)
    {
        maskImg?.Owner.SetActive(isShown);
        cg?.Alpha = 1;
    }

    public void ShowEvent(bool isShown) => eventImg.Owner.SetActive(isShown);

    public void OnPointerClick()
    {
        if (!isDrag) Tapped.Invoke(this);
    }

    public void OnPress(PointerEvent pointer) => startDragPos = pointer.Position;

    public void OnRelease(PointerEvent pointer)
    {
        isDrag = false;
        if (RingSwipe.WayOf(startDragPos, pointer.Position, isUpDown) is var way and not 0) Swiped.Invoke(way);
    }

    public void OnClick(PointerEvent pointer) => OnPointerClick();
}
