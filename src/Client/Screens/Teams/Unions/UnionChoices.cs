namespace Yorunami.Client;

/// <summary>The chooser's list: the union skills that fit one kind of slot.</summary>
public sealed class UnionChoices : UnionSkillShelf
{
    public unitComSkillType itemType = unitComSkillType.Panel;

    public unitComSkillItemType itemShowType { get; private set; }

    protected override IReadOnlyList<(string Label, ESkillType? Type)> Filters { get; } =
    [
        ("すべて", null), ("攻撃", ESkillType.ATTACK), ("防御", ESkillType.DEFENSE), ("回復", ESkillType.RESTORE),
        ("バフ", ESkillType.BUFF), ("デバフ", ESkillType.DEBUFF),
    ];

    protected override unitComSkillType ItemType => itemType;

    public void SetDataList(List<UserUnitData> units, unitComSkillItemType slotKind)
    {
        (itemShowType, showTypeIndex) = (slotKind, 0);
        Offer(units);
    }

    protected override bool Fits(UnionSkillData skill) =>
        itemShowType == unitComSkillItemType.all || skill.isFriend == (itemShowType == unitComSkillItemType.friend);
}
