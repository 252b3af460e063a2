namespace Yorunami.Client;

/// <summary>The popup in which the player chooses a skill for a union slot.</summary>
public sealed class UnitCombinedSkillPanel : PopupView
{
    private static readonly Vector3 BesideChooser = new(-300, 50, 0);

    [Wired] public UnionChoices choices = null!;

    /// <summary>The hint in the place where the tooltip of a tapped skill appears.</summary>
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
        // The popup closes when the team below changes, because the team may have lost a unit that the offered skills need.
        Listen(EngineEventType.UNIT_COMBINED_REFRESH_LIST, Close);
        UnitTeamManager.GetInstance().oldClickSkillItem = null;
        UiSound.Tap();
    }

    private void OfferChoice(UnitCombinedSkillItem item)
    {
        var teams = UnitTeamManager.GetInstance();

        if (teams.oldClickSkillItem != null) teams.oldClickSkillItem.arrowBorder?.SetActive(false);
        teams.oldClickSkillItem = item;

        var skill = item.data!;
        Action<UnionSkillData> act = item.isSel ? CancelEquipmentSkillEvent : EnterEquipmentSkillEvent;
        new TipsData
        {
            type = TipsType.CombinedSkillShowUnit,
            data = skill,
            pos = BesideChooser,
            isHitHide = false,
            autoHide = false,
            lableStr = LanguageManager.Get(item.isSel ? "quxia" : "xuanzhe"),
            CallBackEvent = () => act(skill),
        }.Show();
        item.arrowBorder?.SetActive(true);
    }

    private void EnterEquipmentSkillEvent(UnionSkillData skill)
    {
        var hadRoom = screen.PlugIn(skill);
        oldSelData = skill;
        if (!hadRoom)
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
