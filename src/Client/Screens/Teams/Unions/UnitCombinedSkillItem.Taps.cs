namespace Yorunami.Client;

// Taps and long presses. A tap is only reported, and the view that has the item decides what the tap does. In most places, a long
// press shows the skill's tooltip.
public sealed partial class UnitCombinedSkillItem : IPressHandler
{
    private const double HoldSeconds = 0.5;

    public Button? hitBtn;
    public Vector3 tipsPos = TipsData.AtFinger, offsetPos = new(0, 50, 0);

    private double pressedAt;

    private bool awaitsTooltip;

    // The click that ends a long press doesn't count as a tap.
    private bool countsNextClick = true;

    public bool isClick { get; set; } = true;

    private bool TakesTaps => isClick && showType != unitComSkillType.NoOperation;

    public Signal<UnitCombinedSkillItem> Tapped { get; } = new();

    public void onSelItemEvent()
    {
        if (!TakesTaps) return;
        if (!countsNextClick)
        {
            countsNextClick = true;
            return;
        }
        if (showType == unitComSkillType.TeamPanel && isNullData) UiSound.Tap();
        else UiSound.Select();
        Tapped.Invoke(this);
    }

    public void OnPress(PointerEvent pointer)
    {
        pressedAt = Clock.Time;

        // If the last long press was dragged off the item, no click has come, and countsNextClick is still false.
        countsNextClick = true;

        var showsTooltip = !IsInPopup && showType != unitComSkillType.Battle;
        awaitsTooltip = showsTooltip && !isNullData;
    }

    public void OnRelease(PointerEvent pointer)
    {
        awaitsTooltip = false;
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    protected override void OnStarted()
    {
        if (showType is unitComSkillType.Battle or unitComSkillType.Tips) nameTxt.Owner.SetActive(false);

        // Elsewhere, the second click of a double click would undo what the first has done. In the popup, a click only shows the
        // skill's tooltip.
        hitBtn?.MergesDoubleClick = !IsInPopup;
        hitBtn?.Clicked.Add(onSelItemEvent);
    }

    protected override void OnFrame()
    {
        if (!awaitsTooltip || Clock.Time - pressedAt <= HoldSeconds) return;
        awaitsTooltip = false;
        countsNextClick = false;
        new TipsData
        {
            type = TipsType.CombinedSkill,
            data = data,
            pos = tipsPos,
            offsetX = offsetPos.X,
            offsetY = offsetPos.Y,
            autoHide = false,
            isShowBtn = false,
        }.Show();
    }
}
