namespace Yorunami.Client;

/// <summary>
/// The six disc slots of a unit. Each has a number: slots with the same one are linked, and below 1 a slot is closed.
/// </summary>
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
