namespace Yorunami.Client;

/// <summary>A page of the help. Its "table" is the tab that lists it.</summary>
public sealed class MGameHelp : MDataCache
{
    public int id { get; private set; }
    public int tableIndex { get; private set; }
    public string tableTitle { get; private set; } = "";
    public string btnLabel { get; private set; } = "";
    public string url { get; private set; } = "";

    /// <summary>Whether the page opens outside the game's own web view.</summary>
    public bool isOuterJoins { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        tableIndex = row.Int(1);
        tableTitle = row[2];
        btnLabel = row[3];
        url = row[4];
        isOuterJoins = row.NumberFlag(5);
        cacheKey = id;
    }

    protected override void OnAccepted() => MGameHelpManager.GetInstance().AddData(this);
}
