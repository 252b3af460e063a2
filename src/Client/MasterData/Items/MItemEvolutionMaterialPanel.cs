namespace Yorunami.Client;

/// <summary>The slot in which the evolution screen shows a material.</summary>
public sealed class MItemEvolutionMaterialPanel : MDataCache
{
    public int id { get; private set; }
    [AttName("m_item_id")] public int itemId { get; private set; }
    public int pos { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        itemId = row.Int(1);
        pos = row.Int(2);
        cacheKey = id;
    }
}
