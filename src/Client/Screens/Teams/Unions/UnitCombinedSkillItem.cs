namespace Yorunami.Client;

/// <summary>Shows a union skill, or an empty slot for one.</summary>
public sealed partial class UnitCombinedSkillItem : Component
{
    public unitComSkillType showType;
    public unitComSkillItemType itemShowType;
    [Wired] public Text nameTxt = null!;
    public Text? energyTxt, descriptionTxt;
    public GameImage? icon;
    public UnionFaces? faces;
    public UnionPose? pose;
    public SceneObject? typeIcon, chooseBorder, arrowBorder;

    public SceneObject? filled, empty;

    /// <summary>The text on a friend's slot that is closed, because no friend's unit is in the team.</summary>
    public SceneObject? stateTxt;

    private List<int> idAry = [];

    private bool waitsForFriend;

    public UnionSkillData? data { get; private set; }
    public bool isNullData => data is null;
    public bool isSel { get; private set; }

    private bool IsSlot => showType is unitComSkillType.ClearSelf or unitComSkillType.TeamPanel;
    private bool IsInList => showType == unitComSkillType.Ordinary;
    private bool IsInPopup => showType == unitComSkillType.Panel;

    public UnionSkillData? GetData() => data;

    public bool IsThisData(UnionSkillData? skill) => data?.IsSame(skill) == true;

    public void SetData(UnionSkillData? skill)
    {
        ClearAll();
        if (skill?.skillData?.unitSkill is not { } record) return;

        data = skill;
        idAry = skill.GetUnitIds();
        nameTxt.Value = record.name;
        energyTxt?.Value = $"{record.costPoint}";
        descriptionTxt?.Value = record.description;
        typeIcon?.SetActive(skill.isFriend);
        faces?.Show(skill.userUnitList);
        pose?.Show(skill.userUnitList);
        icon?.Enabled = true;
        if (icon != null) UIIconFactory.GetCombinedSkillIcon(record.id, icon);
        ShowLook();
    }

    public void ClearAll()
    {
        data = null;
        nameTxt.Value = "";
        energyTxt?.Value = "";
        icon?.Enabled = false;
        chooseBorder?.SetActive(false);
        typeIcon?.SetActive(false);
        ShowLook();
    }

    public void SetSel(bool value)
    {
        isSel = value;
        if (IsInList || IsInPopup || showType == unitComSkillType.Battle) chooseBorder?.SetActive(value);

        // In the popup, arrowBorder is around the skill that was tapped last. When the player has put that skill into the team or
        // removed it, arrowBorder goes.
        if (IsInPopup) arrowBorder?.SetActive(false);
        if (showType == unitComSkillType.Battle) SkillManager.GetInstance().isUseCombinedSkill = value;
    }

    /// <summary>
    /// Closes the slot for a friend's union skill if <paramref name="value"/> is true, and otherwise opens it. Other slots are
    /// always open.
    /// </summary>
    public void SetState(bool value)
    {
        if (itemShowType != unitComSkillItemType.friend) return;
        waitsForFriend = value;
        isClick = !value;
        ShowLook();
    }

    /// <summary>Empties the slot if it has this skill. In a list, the skill's mark is removed instead.</summary>
    public void ClearData(UnionSkillData? skill)
    {
        if (IsThisData(skill)) LetGo();
    }

    public void CancelSel(UnionSkillData? skill)
    {
        if (IsThisData(skill)) SetSel(false);
    }

    public void ClearDataOfUnit(UserUnitData unit) => ClearDataOfUnitId(unit.unitId);

    /// <summary>Empties the slot if its skill needs this unit.</summary>
    public void ClearDataOfUnitId(int unitId)
    {
        if (data is not null && idAry.Contains(unitId)) LetGo();
    }

    /// <summary>
    /// Empties a slot of a small team page (<see cref="unitComSkillType.ClearSelf"/>) if its skill needs this unit. Not to be
    /// confused with <see cref="ClearDataOfUnitId"/>, which empties any slot.
    /// </summary>
    public void ClearDataofUnitId(int unitId)
    {
        if (!idAry.Contains(unitId)) return;
        if (showType == unitComSkillType.ClearSelf) ClearAll();
        if (IsInList) SetSel(!isSel);
    }

    private void LetGo()
    {
        if (IsSlot) ClearAll();
        else if (IsInList || IsInPopup) SetSel(false);
    }

    private void ShowLook()
    {
        filled?.SetActive(!isNullData);

        // A tap on a slot removes its skill at once. If the player is clicking fast, for example to close message boxes, the tap
        // may not be meant. So it counts only after a pause.
        hitBtn?.AwaitsPause = IsSlot && !isNullData;

        // A long press shows what a skill does, even where a tap does nothing.
        hitBtn?.ShowsFeedback = !isNullData || TakesTaps;
        empty?.SetActive(isNullData && !waitsForFriend);
        stateTxt?.SetActive(isNullData && waitsForFriend);
    }
}
