/*
 * Holds one spoken line with its voice, and finds a unit's lines by category and moment.
 */
namespace Yorunami.Client;

/// <summary>Something that a unit says. It says the same in all of its forms.</summary>
public sealed class MUnitLine : MDataCache
{
    public int mUnitCategoryId { get; private set; }
    public UnitMoment moment { get; private set; }
    public string words { get; private set; } = "";
    [AttName("said_voice")] public string voice { get; private set; } = "";

    /// <summary>
    /// Searches the whole table on each call and returns a new list, which is empty if nothing
    /// matches. Several lines can fit one moment.
    /// </summary>
    public static List<MUnitLine> Of(MUnit unit, UnitMoment moment)
    {
        int category = unit.mUnitBase.mUnitCategoryId;
        return [.. MasterDataManage.All<MUnitLine>().Where(line => line.mUnitCategoryId == category && line.moment == moment)];
    }

    public override void Decode(TableReader row)
    {
        cacheKey = row.Int(0);
        mUnitCategoryId = row.Int(1);
        moment = row.Member<UnitMoment>(2);
        words = row[3];
        voice = row[4];
    }
}
