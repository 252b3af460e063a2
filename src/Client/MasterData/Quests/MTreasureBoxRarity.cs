/*
 * Gives a treasure box rarity its name and image, with the rarity number itself as the key to look
 * it up.
 */
namespace Yorunami.Client;

public sealed class MTreasureBoxRarity : MDataCache
{
    public int rarity { get; private set; }
    public string name { get; private set; } = "";
    public string imageResourceName { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        rarity = row.Int(0);
        name = row[1];
        imageResourceName = row[2];
        cacheKey = rarity;
    }
}
