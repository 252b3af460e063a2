namespace Yorunami.Client;

/// <summary>The union skills that the shown team can form, to be ticked.</summary>
public sealed class UnitCombinedSkillList : UnionSkillShelf
{
    protected override IReadOnlyList<(string Label, ESkillType? Type)> Filters { get; } =
        [.. EveryFilter.Where(filter => filter.Type != ESkillType.DEFENSE)];

    protected override unitComSkillType ItemType => unitComSkillType.Ordinary;

    /// <summary>Goes back to the first filter.</summary>
    public void SetDataList(List<UserUnitData> units)
    {
        showTypeIndex = 0;
        Offer(units);
    }

    public void ResetList() => SetDataList(unitDataList);
}
