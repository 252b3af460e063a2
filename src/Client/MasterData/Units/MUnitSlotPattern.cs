namespace Yorunami.Client;

/// <summary>A unit's six disc slots: less than 1 keeps a slot closed, and slots with the same number are linked.</summary>
public sealed class MUnitSlotPattern : MDataCache
{
    public int id { get; private set; }
    public int slotAIndex { get; private set; }
    public int slotBIndex { get; private set; }
    public int slotCIndex { get; private set; }
    public int slotDIndex { get; private set; }
    public int slotEIndex { get; private set; }
    public int slotFIndex { get; private set; }

    public int[] Slots => [slotAIndex, slotBIndex, slotCIndex, slotDIndex, slotEIndex, slotFIndex];

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        slotAIndex = row.Int(1);
        slotBIndex = row.Int(2);
        slotCIndex = row.Int(3);
        slotDIndex = row.Int(4);
        slotEIndex = row.Int(5);
        slotFIndex = row.Int(6);
        cacheKey = id;
    }
}
