namespace Yorunami.Client;

/// <summary>Something that a unit says, in whatever form.</summary>
public sealed class MUnitLine : MDataCache
{
    public int mUnitCategoryId { get; private set; }
    public UnitMoment moment { get; private set; }
    public string words { get; private set; } = "";
    public string voice { get; private set; } = "";

    public static List<MUnitLine> Of(MUnit unit, UnitMoment moment) =>
        [.. MasterDataManage.All<MUnitLine>().Where(line => line.mUnitCategoryId == unit.mUnitBase.mUnitCategoryId && line.moment == moment)];

    public override void Decode(TableReader row)
    {
        cacheKey = row.Int(0);
        mUnitCategoryId = row.Int(1);
        moment = row.Member<UnitMoment>(2);
        words = row[3];
        voice = row[4];
    }
}
