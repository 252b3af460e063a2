namespace Yorunami.Client;

/// <summary>A unit that can be drawn from a gacha, and how often it is drawn compared with others.</summary>
public sealed class MGachaDeck : MDataCache
{
    public int id { get; private set; }
    public int mGachaId { get; private set; }
    public int mId { get; private set; }
    public int appearance { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        mGachaId = row.Int(1);
        mId = row.Int(2);
        appearance = row.Int(3);
        cacheKey = id;
    }
}
