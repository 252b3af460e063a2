namespace Yorunami.Client;

// A tap becomes an event that carries the skill; a long press shows its tooltip.
public sealed partial class UnitCombinedSkillItem : IPressHandler
{
    private const double HoldSeconds = 0.5;

    private static readonly Vector3 BesideChooser = new(-300, 50, 0);

    public Button? hitBtn;
    public Vector3 tipsPos = TipsData.AtFinger, offsetPos = new(0, 50, 0);

    private double BtnDownTime;
    private bool isDown, isChangeUseState = true;

    public bool isClick { get; set; } = true;

    public void EnterEquipmentSkillEvent() => EngineEventManager.Post(EngineEventType.UNIT_COMBINED_SKILL_SELECTED, data);

    public void CancelEquipmentSkillEvent() => EngineEventManager.Post(EngineEventType.UNIT_COMBINED_SKILL_CANCELSEL, data);

    public void onSelItemEvent()
    {
        if (!isClick || showType == unitComSkillType.NoOperation) return;
        if (!isChangeUseState)
        {
            isChangeUseState = true;
        }
        else if (showType == unitComSkillType.TeamPanel && isNullData)
        {
            UiSound.Tap();
            EngineEventManager.Post(EngineEventType.UNIT_COMBINED_SKILL_PANEL_OPEN, (int)itemShowType);
        }
        else
        {
            UiSound.Select();
            if (IsSlot) Unplug();
            else if (showType == unitComSkillType.Panel) OfferChoice();
            else if (showType == unitComSkillType.Battle) Fire();
            else Toggle();
        }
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

    private void Unplug()
    {
        CancelEquipmentSkillEvent();
        ClearAll();
    }

    private void OfferChoice()
    {
        var store = UnitTeamManager.GetInstance();
        if (store.oldClickSkillItem != null) store.oldClickSkillItem.arrowBorder?.SetActive(false);
        store.oldClickSkillItem = this;
        new TipsData
        {
            type = TipsType.CombinedSkillShowUnit, data = data, pos = BesideChooser, isHitHide = false, autoHide = false,
            lableStr = LanguageManager.Get(isSel ? "quxia" : "xuanzhe"),
            CallBackEvent = isSel ? CancelEquipmentSkillEvent : EnterEquipmentSkillEvent,
        }.Show();
        arrowBorder?.SetActive(true);
    }

    private void Fire()
    {
        SetSel(false);
        if (data?.skillData is { } breakdown)
            SkillManager.GetInstance().useSkill(breakdown.mUnionSkillId, SkillIconType.Combined, null);
    }

    // Whoever hears of the choice may refuse it, and unticks the item again.
    private void Toggle()
    {
        isSel = !isSel;
        if (showType == unitComSkillType.Ordinary)
        {
            if (isSel) EnterEquipmentSkillEvent();
            else CancelEquipmentSkillEvent();
        }

        if (!IsGone) chooseBorder?.SetActive(isSel);
    }
}
