namespace Yorunami.Client;

/// <summary>A record whose first three columns are its id, name and description.</summary>
public class DataBase : MDataCache
{
    public int id { get; protected set; }
    public string name { get; protected set; } = "";
    public string description { get; protected set; } = "";

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        name = row[1];
        description = row[2];
        cacheKey = id;
    }
}
