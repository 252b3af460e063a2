namespace Yorunami.Client;

/// <summary>
/// An entry of the breakdown table: a group of units that can use a union skill. A team that has chosen the skill stores the id
/// of this entry.
/// </summary>
public sealed class MUnionSkillBreakdown : MDataCache
{
    public int id { get; private set; }
    public int mUnionSkillId { get; private set; }

    /// <summary>
    /// What the units of the group must be, with one number for each unit, as <see cref="type"/> says. The numbers are
    /// sorted, and joined by commas.
    /// </summary>
    public string mUnitId { get; private set; } = "";

    /// <summary>What the numbers in <see cref="mUnitId"/> are: one of <see cref="UnionSkillIndex.Types"/>.</summary>
    public int type { get; private set; }

    public string[] effectIcons { get; private set; } = [];

    public MUnionSkill? unitSkill => field ??= MasterDataManage.GetMasterData<MUnionSkill>(mUnionSkillId);

    internal int LineInTable { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        mUnionSkillId = row.Int(1);
        mUnitId = string.Join(',', row.List(2).Select(NumberIn).Order());
        type = row.Int(3);
        effectIcons = row.List(4);
        cacheKey = id;
        LineInTable = row.Line;

        int NumberIn(string item) => int.TryParse(item, out int number) ? number : throw row.Broken(2, "ids");
    }
}
