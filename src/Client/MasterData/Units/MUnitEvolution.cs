/*
 * Decodes the cost of an evolution as five pairs of item id and amount, which itemList turns into
 * item records when it is first read. MUnit.mUnitEvolutionId refers to such a row.
 */
namespace Yorunami.Client;

/// <summary>The items that an evolution consumes.</summary>
public sealed class MUnitEvolution : MDataCache
{
    public int id { get; private set; }
    public int mItem1Id { get; private set; }
    public int mItem1Amount { get; private set; }
    public int mItem2Id { get; private set; }
    public int mItem2Amount { get; private set; }
    public int mItem3Id { get; private set; }
    public int mItem3Amount { get; private set; }
    public int mItem4Id { get; private set; }
    public int mItem4Amount { get; private set; }
    public int mItem5Id { get; private set; }
    public int mItem5Amount { get; private set; }

    /// <summary>
    /// Pairs whose item isn't found are dropped and the rest keep their order, so an index here
    /// needn't match a column pair: if only items 1 and 3 exist, item 3 is at index 1. The list is
    /// built once and shared, so a change to it or its entries shows in later reads.
    /// </summary>
    public List<PropData> itemList => field ??= new[]
    {
        CostOf(mItem1Id, mItem1Amount),
        CostOf(mItem2Id, mItem2Amount),
        CostOf(mItem3Id, mItem3Amount),
        CostOf(mItem4Id, mItem4Amount),
        CostOf(mItem5Id, mItem5Amount),
    }.OfType<PropData>().ToList();

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        mItem1Id = row.Int(1);
        mItem1Amount = row.Int(2);
        mItem2Id = row.Int(3);
        mItem2Amount = row.Int(4);
        mItem3Id = row.Int(5);
        mItem3Amount = row.Int(6);
        mItem4Id = row.Int(7);
        mItem4Amount = row.Int(8);
        mItem5Id = row.Int(9);
        mItem5Amount = row.Int(10);
        cacheKey = id;
    }

    // Null for a pair of columns without an item.
    private static PropData? CostOf(int itemId, int amount) =>
        MasterDataManage.GetMasterData<MItem>(itemId) is { } item
            ? new PropData { mItemId = itemId, mData = item, needNum = amount }
            : null;
}
