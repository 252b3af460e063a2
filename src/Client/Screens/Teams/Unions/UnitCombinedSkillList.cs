namespace Yorunami.Client;

/// <summary>The union skills that a team can form, listed beside it. A tap puts a skill into the team or removes it.</summary>
public sealed class UnitCombinedSkillList : UnionSkillShelf
{
    protected override IReadOnlyList<(string Label, ESkillType? Type)> Filters { get; } =
        [.. EveryFilter.Where(filter => filter.Type != ESkillType.DEFENSE)];

    protected override unitComSkillType ItemType => unitComSkillType.Ordinary;

    public void SetDataList(List<UserUnitData> units)
    {
        showTypeIndex = 0;
        Offer(units);
    }

    public void ResetList() => SetDataList(unitDataList);
}
