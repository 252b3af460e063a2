namespace Yorunami.Client;

/// <summary>The list beside a team of the union skills that it can form. A tap puts one into the team or removes it.</summary>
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
