namespace Yorunami.Client;

/// <summary>One union skill, or an empty slot for one. What the template leaves out is skipped.</summary>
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

    /// <summary>The looks with a skill, without one, and of a friend's slot that waits for a friend.</summary>
    public SceneObject? filled, empty, stateTxt;

    private List<int> idAry = [];
    private bool waitsForFriend;

    public UnionSkillData? data { get; private set; }
    public bool isNullData => data is null;
    public bool isSel { get; private set; }

    private bool IsSlot => showType is unitComSkillType.ClearSelf or unitComSkillType.TeamPanel;

    public UnionSkillData? GetData() => data;

    public bool IsThisData(UnionSkillData? skill) => data?.IsSame(skill) == true;

    /// <summary>A skill that the tables don't know leaves the item empty.</summary>
    public void SetData(UnionSkillData? skill)
    {
        ClearAll();
        if (skill?.skillData?.unitSkill is not { } record) return;
        (data, idAry) = (skill, skill.GetUnitIds());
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
        if (showType is unitComSkillType.Ordinary or unitComSkillType.Panel or unitComSkillType.Battle)
            chooseBorder?.SetActive(value);
        if (showType == unitComSkillType.Panel) arrowBorder?.SetActive(false);
        if (showType == unitComSkillType.Battle) SkillManager.GetInstance().isUseCombinedSkill = value;
    }

    /// <summary>Closes a friend's slot, or opens it.</summary>
    public void SetState(bool value)
    {
        if (itemShowType != unitComSkillItemType.friend) return;
        (waitsForFriend, isClick) = (value, !value);
        ShowLook();
    }

    public void ClearData(UnionSkillData? skill)
    {
        if (IsThisData(skill)) LetGo();
    }

    public void CancelSel(UnionSkillData? skill)
    {
        if (IsThisData(skill)) SetSel(false);
    }

    public void ClearDataOfUnit(UserUnitData unit) => ClearDataOfUnitId(unit.unitId);

    public void ClearDataOfUnitId(int unitId)
    {
        if (data is not null && idAry.Contains(unitId)) LetGo();
    }

    /// <summary>Unlike <see cref="ClearDataOfUnitId"/> it leaves a team page's slot alone, and flips a list's tick.</summary>
    public void ClearDataofUnitId(int unitId)
    {
        if (!idAry.Contains(unitId)) return;
        if (showType == unitComSkillType.ClearSelf) ClearAll();
        if (showType == unitComSkillType.Ordinary) SetSel(!isSel);
    }

    private void LetGo()
    {
        if (IsSlot) ClearAll();
        else if (showType is unitComSkillType.Ordinary or unitComSkillType.Panel) SetSel(false);
    }

    private void ShowLook()
    {
        filled?.SetActive(!isNullData);

        // It comes up again below questions, and is gone from the team without another.
        hitBtn?.AwaitsPause = IsSlot && !isNullData;

        // Holding a skill shows what it does, whatever a tap would do.
        hitBtn?.ShowsFeedback = !isNullData || TakesTaps;
        empty?.SetActive(isNullData && !waitsForFriend);
        stateTxt?.SetActive(isNullData && waitsForFriend);
    }
}
