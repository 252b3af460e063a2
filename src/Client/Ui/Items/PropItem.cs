namespace Yorunami.Client;

/// <summary>An item's icon, with the number that the player has. A tooltip is shown while the icon is pressed.</summary>
public class PropItem : Component, IPressHandler
{
    private const float TooltipLift = 70;
    private static readonly Color Lacking = new(1, 0, 0);

    public PropItemShowType showType;
    public bool isShowNum = true;
    [Wired] public GameImage icon = null!;
    [Wired] public Text numTxt = null!;

    private bool isDown;

    public PropData? data { get; private set; }

    public void SetData(PropData? value, bool isShowNeedNum = false)
    {
        if (value is null)
        {
            Clear();
            return;
        }

        data = value;
        UIIconFactory.GetPropIcon(value.mData, icon);
        var owned = DataManage.GetInstance().GetItemNum(value.mItemId);
        var needed = isShowNeedNum ? value.needNum : 1;
        numTxt.Value = isShowNeedNum ? $"{owned}/{value.needNum}" : $"{owned}";
        numTxt.Color = owned < needed ? Lacking : UIColorManager.Orange;
        numTxt.Owner.SetActive(isShowNum);
    }

    public void Clear()
    {
        UIIconFactory.GetPropIcon(null, icon);
        numTxt.Value = "";
        data = null;
    }

    public void OnPress(PointerEvent pointer)
    {
        var hasTooltip = showType != PropItemShowType.NoOperationAndNoShow;
        isDown = hasTooltip && data is not null;
    }

    public void OnRelease(PointerEvent pointer)
    {
        isDown = false;
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    // The tooltip waits for the next frame, so that a press that is over by then shows none.
    protected override void OnFrame()
    {
        if (!isDown) return;
        isDown = false;
        new TipsData { type = TipsType.Item, data = data, offsetY = TooltipLift, autoHide = false }.Show();
    }
}
