namespace Yorunami.Client;

/// <summary>
/// The link numbers of a unit's six disc slots. Slots with the same number are linked, and a slot with a number below 1 is
/// closed.
/// </summary>
public sealed class MUnitSlotPattern : MDataCache
{
    public int id { get; private set; }
    [AttName("slot_1")] public int slotAIndex { get; private set; }
    [AttName("slot_2")] public int slotBIndex { get; private set; }
    [AttName("slot_3")] public int slotCIndex { get; private set; }
    [AttName("slot_4")] public int slotDIndex { get; private set; }
    [AttName("slot_5")] public int slotEIndex { get; private set; }
    [AttName("centre")] public int slotFIndex { get; private set; }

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
