namespace Yorunami.Client;

public sealed class MUnitRarity : MDataCache
{
    public int id { get; private set; }
    public string name { get; private set; } = "";
    public int maxLevel { get; private set; }
    public int sellPrice { get; private set; }

    /// <summary>The gold that training costs for each level of the trained unit and each material unit.</summary>
    public int baseTrainingCost { get; private set; }

    /// <summary>The experience that a unit of this rarity gives as material, for each of its levels.</summary>
    public int trainingAcquiredExp { get; private set; }

    [AttName("stars")] public int rairtyNum { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        name = row[1];
        maxLevel = row.Int(2);
        sellPrice = row.Int(3);
        baseTrainingCost = row.Int(4);
        trainingAcquiredExp = row.Int(5);
        rairtyNum = row.Int(6);
        cacheKey = id;
    }
}
