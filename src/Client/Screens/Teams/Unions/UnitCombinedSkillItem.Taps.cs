namespace Yorunami.Client;

// A tap is told to the owner, who decides what it means; a long press shows the skill's tooltip.
public sealed partial class UnitCombinedSkillItem : IPressHandler
{
    private const double HoldSeconds = 0.5;

    public Button? hitBtn;
    public Vector3 tipsPos = TipsData.AtFinger, offsetPos = new(0, 50, 0);

    private double BtnDownTime;
    private bool isDown, isChangeUseState = true;

    public bool isClick { get; set; } = true;

    private bool TakesTaps => isClick && showType != unitComSkillType.NoOperation;

    /// <summary>Also of a tap on an empty slot.</summary>
    public Signal<UnitCombinedSkillItem> Tapped { get; } = new();

    public void onSelItemEvent()
    {
        if (!TakesTaps) return;
        if (!isChangeUseState)
        {
            isChangeUseState = true;
            return;
        }
        if (showType == unitComSkillType.TeamPanel && isNullData) UiSound.Tap();
        else UiSound.Select();
        Tapped.Invoke(this);
    }

    // A long press that was dragged off the item has had no click to swallow.
    public void OnPress(PointerEvent pointer) => (BtnDownTime, isChangeUseState, isDown) =
        (Clock.Time, true, !isNullData && showType is not (unitComSkillType.Battle or unitComSkillType.Panel));

    public void OnRelease(PointerEvent pointer)
    {
        isDown = false;
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    protected override void OnStarted()
    {
        if (showType is unitComSkillType.Battle or unitComSkillType.Tips) nameTxt.Owner.SetActive(false);

        // The chooser shows the same again with each click.
        hitBtn?.MergesDoubleClick = showType != unitComSkillType.Panel;
        hitBtn?.Clicked.Add(onSelItemEvent);
    }

    protected override void OnFrame()
    {
        if (!isDown || Clock.Time - BtnDownTime <= HoldSeconds) return;
        isDown = isChangeUseState = false;
        new TipsData
        {
            type = TipsType.CombinedSkill, data = data, pos = tipsPos, offsetX = offsetPos.X, offsetY = offsetPos.Y,
            autoHide = false, isShowBtn = false,
        }.Show();
    }
}
