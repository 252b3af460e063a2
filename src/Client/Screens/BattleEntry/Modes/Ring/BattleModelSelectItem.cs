namespace Yorunami.Client;

/// <summary>One mode on the ring. A tap brings it to the front, and there opens it.</summary>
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
        if (isDrag) return;
        EngineEventManager.Post(
            isSel ? EngineEventType.BATTLE_MODE_SELECT_OPEN_MODE_UI : EngineEventType.BATTLE_MODE_SELECT_SEL_MODE_ITEM, this);
    }

    public void OnPress(PointerEvent pointer) => startDragPos = pointer.Position;

    public void OnRelease(PointerEvent pointer)
    {
        isDrag = false;
        RingSwipe.Report(startDragPos, pointer.Position, isUpDown);
    }

    public void OnClick(PointerEvent pointer) => OnPointerClick();
}
