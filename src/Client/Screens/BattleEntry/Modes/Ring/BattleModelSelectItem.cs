namespace Yorunami.Client;

/// <summary>One battle mode on the ring.</summary>
public sealed class BattleModelSelectItem : Component, IPressHandler, IClickHandler
{
    [Wired] public Image eventImg = null!;

    /// <summary>The opacity of the whole item, or null if the template has no group for it.</summary>
    public AlphaGroup? cg;

    public Image? selectImg, maskImg;

    /// <summary>Whether the ring turns up and down, and not sideways.</summary>
    public bool isUpDown;

    public int index;

    /// <summary>The slot of the ring in which the item is now. Slot 0 is the front.</summary>
    public int showIndex;

    /// <summary>Whether the item is in front.</summary>
    public bool isSel;

    /// <summary>Whether taps on the item are ignored until the next release.</summary>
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

        // Only the mask darkens an item. The item itself stays opaque.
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
        var direction = RingSwipe.DirectionOf(startDragPos, pointer.Position, isUpDown);
        if (direction != 0) Swiped.Invoke(direction);
    }

    public void OnClick(PointerEvent pointer) => OnPointerClick();
}
