namespace Yorunami.Client;

/// <summary>The chooser for a union slot. The screen that opened it takes the choice, and notes whether it had room.</summary>
public sealed class UnitCombinedSkillPanel : PopupView
{
    private static readonly Vector3 BesideChooser = new(-300, 50, 0);

    [Wired] public UnionChoices choices = null!;

    /// <summary>Stands where the tooltip will.</summary>
    [Wired] public SceneObject hint = null!;

    private TeamScreen screen = null!;

    /// <summary>The skill that was chosen last, whether there was room for it or not.</summary>
    public UnionSkillData? oldSelData { get; private set; }

    public void ChooseFor(TeamScreen asker) => screen = asker;

    public void SetDataList(List<UserUnitData> units, unitComSkillItemType slotKind)
    {
        choices.SetDataList(units, slotKind);
        hint.SetActive(choices.itemList.Count > 0);
    }

    public void SetSkillSelList(List<UnionSkillData?>? skills) => choices.SetSkillSelList(skills);

    public void ShowNextTypeSkillList()
    {
        choices.ShowNextTypeSkillList();
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
        UiSound.Select();
    }

    protected override void OnOpening()
    {
        // The team has changed beneath it: a friend's unit may have left.
        Listen(EngineEventType.UNIT_COMBINED_REFRESH_LIST, Close);
        UnitTeamManager.GetInstance().oldClickSkillItem = null;
        UiSound.Tap();
    }

    private void OfferChoice(UnitCombinedSkillItem item)
    {
        var (store, skill) = (UnitTeamManager.GetInstance(), item.data!);
        if (store.oldClickSkillItem != null) store.oldClickSkillItem.arrowBorder?.SetActive(false);
        store.oldClickSkillItem = item;
        new TipsData
        {
            type = TipsType.CombinedSkillShowUnit, data = skill, pos = BesideChooser, isHitHide = false, autoHide = false,
            lableStr = LanguageManager.Get(item.isSel ? "quxia" : "xuanzhe"),
            CallBackEvent = item.isSel ? () => CancelEquipmentSkillEvent(skill) : () => EnterEquipmentSkillEvent(skill),
        }.Show();
        item.arrowBorder?.SetActive(true);
    }

    private void EnterEquipmentSkillEvent(UnionSkillData skill)
    {
        screen.PlugIn(skill);
        oldSelData = skill;
        var store = UnitTeamManager.GetInstance();
        if (choices.itemShowType == unitComSkillItemType.self ? store.nowTeamSkillIsFull : store.nowTeamSkillIsFull_Friend)
        {
            choices.CancelSelSkill(skill);
            return;
        }

        choices.SetSkillSel(skill);
        Close();
    }

    private void CancelEquipmentSkillEvent(UnionSkillData skill)
    {
        screen.Unplug(skill);
        choices.CancelSelSkill(skill);
    }
}
