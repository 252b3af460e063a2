namespace Yorunami.Client;

// Taps and long presses. A tap is only reported, and the view that has the item decides what the tap does. In most places, a long
// press shows the skill's tooltip.
public sealed partial class UnitCombinedSkillItem : IPressHandler
{
    private const double HoldSeconds = 0.5;

    public Button? hitBtn;
    public Vector3 tipsPos = TipsData.AtFinger, offsetPos = new(0, 50, 0);

    private double pressedAt;

    // Whether the player is pressing the item, and will see a tooltip after HoldSeconds.
    private bool isDown;

    // Whether the next click counts as a tap. The click that ends a long press doesn't.
    private bool countsClick = true;

    public bool isClick { get; set; } = true;

    private bool TakesTaps => isClick && showType != unitComSkillType.NoOperation;

    /// <summary>Reports a tap on the item, also if it is an empty slot.</summary>
    public Signal<UnitCombinedSkillItem> Tapped { get; } = new();

    public void onSelItemEvent()
    {
        if (!TakesTaps) return;
        if (!countsClick)
        {
            countsClick = true;
            return;
        }
        if (showType == unitComSkillType.TeamPanel && isNullData) UiSound.Tap();
        else UiSound.Select();
        Tapped.Invoke(this);
    }

    public void OnPress(PointerEvent pointer)
    {
        pressedAt = Clock.Time;

        // If the last long press was dragged off the item, no click has come, and countsClick is still false.
        countsClick = true;

        // In the popup where a skill is chosen (Panel), the tooltip comes after a click, and not after a long press. No item in
        // the game has the type Battle.
        var showsTooltip = showType is not (unitComSkillType.Battle or unitComSkillType.Panel);
        isDown = showsTooltip && !isNullData;
    }

    public void OnRelease(PointerEvent pointer)
    {
        isDown = false;
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    protected override void OnStarted()
    {
        if (showType is unitComSkillType.Battle or unitComSkillType.Tips) nameTxt.Owner.SetActive(false);

        // In the popup where a skill is chosen (Panel), a click only shows the skill's tooltip, so a second click does no harm.
        // In all other places, a double click counts as a single click.
        hitBtn?.MergesDoubleClick = showType != unitComSkillType.Panel;
        hitBtn?.Clicked.Add(onSelItemEvent);
    }

    protected override void OnFrame()
    {
        if (!isDown || Clock.Time - pressedAt <= HoldSeconds) return;
        isDown = false;
        countsClick = false;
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
