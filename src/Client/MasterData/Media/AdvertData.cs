/*
 * Holds one advert, filled by column number from a row of three cells and keyed by its id.
 */
namespace Yorunami.Client;

public sealed class AdvertData : MDataCache
{
    public int id { get; private set; }
    public string image { get; private set; } = "";
    public string url { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        image = row[1];
        url = row[2];
        cacheKey = id;
    }
}
