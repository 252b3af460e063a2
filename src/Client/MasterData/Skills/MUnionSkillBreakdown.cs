namespace Yorunami.Client;

/// <summary>Which group of units unlocks a union skill. Teams store their choice by this record's id.</summary>
public sealed class MUnionSkillBreakdown : MDataCache
{
    public int id { get; private set; }
    public int mUnionSkillId { get; private set; }

    /// <summary>The value that each unit of the group must have, in rising order and joined by commas.</summary>
    public string mUnitId { get; private set; } = "";

    /// <summary>What the values are: 1 unit ids, 2 elements, 3 unit types, 4 unit attributes.</summary>
    public int type { get; private set; }

    public string[] effectIcons { get; private set; } = [];

    public MUnionSkill? unitSkill => field ??= MasterDataManage.GetMasterData<MUnionSkill>(mUnionSkillId);

    internal int Line { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        mUnionSkillId = row.Int(1);
        int[] values = Array.ConvertAll(row.List(2), item => int.TryParse(item, out int id) ? id : throw row.Broken(2, "ids"));
        Array.Sort(values, MasterDataManage.sortFun);
        mUnitId = string.Join(',', values);
        type = row.Int(3);
        effectIcons = row.List(4);
        cacheKey = id;
        Line = row.Line;
    }
}
