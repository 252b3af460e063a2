namespace Yorunami.Client;

/// <summary>The chooser's list: the union skills that fit one kind of slot.</summary>
public sealed class UnionChoices : UnionSkillShelf
{
    public unitComSkillType itemType = unitComSkillType.Panel;

    public unitComSkillItemType itemShowType { get; private set; }

    protected override unitComSkillType ItemType => itemType;

    public void SetDataList(List<UserUnitData> units, unitComSkillItemType slotKind)
    {
        (itemShowType, showTypeIndex) = (slotKind, 0);
        Offer(units);
    }

    protected override bool Fits(UnionSkillData skill) =>
        itemShowType == unitComSkillItemType.all || skill.isFriend == (itemShowType == unitComSkillItemType.friend);
}
