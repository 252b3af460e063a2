/*
 * Reads its four columns without calling the base, which would take columns 1 and 2 as name and
 * description, so those two stay empty here.
 */
namespace Yorunami.Client;

/// <summary>A genre of the music collection.</summary>
public sealed class MMusicStyle : DataBase
{
    public string country { get; private set; } = "";
    public string genreName { get; private set; } = "";
    public int genreIndex { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        country = row[1];
        genreName = row[2];
        genreIndex = row.Int(3);
        cacheKey = id;
    }
}
