namespace Yorunami.Client;

/// <summary>The effects that are shown for a skill or a buff. Each row of the table adds one.</summary>
public sealed class MEffectList : MDataCache
{
    public int id { get; private set; }
    public List<MEffectListItem> mEffectList { get; } = [];

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        cacheKey = id;
        do
        {
            var item = new MEffectListItem();
            item.Decode(row);
            mEffectList.Add(item);
        }
        while (row.ReadContinuation());
    }
}
