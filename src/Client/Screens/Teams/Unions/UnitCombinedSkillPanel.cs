namespace Yorunami.Client;

/// <summary>The chooser for a union slot. The screen beneath hears of a choice first, and says whether it had room.</summary>
public sealed class UnitCombinedSkillPanel : PopupView
{
    [Wired] public UnionChoices choices = null!;

    /// <summary>Stands where the tooltip will.</summary>
    [Wired] public SceneObject hint = null!;

    /// <summary>The skill that was chosen last, whether there was room for it or not.</summary>
    public UnionSkillData? oldSelData { get; private set; }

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
        Listen(EngineEventType.UNIT_COMBINED_SKILL_SELECTED, onCombinedSkillSelEven);
        Listen(EngineEventType.UNIT_COMBINED_SKILL_CANCELSEL, onCombinedSkillCancelSelEven);
        UnitTeamManager.GetInstance().oldClickSkillItem = null;
        UiSound.Tap();
    }

    private void onCombinedSkillSelEven(EngineEvent e)
    {
        oldSelData = e.eventParams as UnionSkillData;
        if (oldSelData is not { } skill) return;
        var store = UnitTeamManager.GetInstance();
        if (choices.itemShowType == unitComSkillItemType.self ? store.nowTeamSkillIsFull : store.nowTeamSkillIsFull_Friend)
        {
            choices.CancelSelSkill(skill);
            return;
        }

        choices.SetSkillSel(skill);
        Close();
    }

    private void onCombinedSkillCancelSelEven(EngineEvent e) => choices.CancelSelSkill(e.eventParams as UnionSkillData);
}
