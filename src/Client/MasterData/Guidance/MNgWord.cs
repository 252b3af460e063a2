namespace Yorunami.Client;

/// <summary>Words that players may not write.</summary>
public sealed class MNgWord : DataBase
{
    /// <summary>The words, joined by "#".</summary>
    public string words { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        words = row[1];
        cacheKey = id;
    }
}
