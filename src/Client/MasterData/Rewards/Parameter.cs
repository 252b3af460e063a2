/*
 * Reads an id and two amounts per level, experience and base selling price, from the first three
 * cells of a row.
 */
namespace Yorunami.Client;

[Unused("No table holds level parameters")]
public sealed class Parameter : MDataCache
{
    public int id { get; private set; }
    public int expPerLevel { get; private set; }
    public int baseSellPricePerLevel { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        expPerLevel = row.Int(1);
        baseSellPricePerLevel = row.Int(2);
    }
}
