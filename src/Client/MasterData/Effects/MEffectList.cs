namespace Yorunami.Client;

/// <summary>The steps of a skill's or a buff's show, one a row.</summary>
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
            var step = new MEffectListItem();
            step.Decode(row);
            mEffectList.Add(step);
        }
        while (row.ReadContinuation());
    }
}
