namespace Yorunami.Client;

/// <summary>
/// The list in the popup where the player chooses a union skill for a slot. It has only the skills that the slot can take.
/// </summary>
public sealed class UnionChoices : UnionSkillShelf
{
    public unitComSkillType itemType = unitComSkillType.Panel;

    public unitComSkillItemType itemShowType { get; private set; }

    protected override unitComSkillType ItemType => itemType;

    public void SetDataList(List<UserUnitData> units, unitComSkillItemType slotKind)
    {
        itemShowType = slotKind;
        showTypeIndex = 0;
        Offer(units);
    }

    protected override bool Fits(UnionSkillData skill) => itemShowType switch
    {
        unitComSkillItemType.all => true,
        unitComSkillItemType.friend => skill.isFriend,
        _ => !skill.isFriend,
    };
}
