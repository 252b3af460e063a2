/*
 * Adds a title and a text to the four cells that MTipsBase reads from each row.
 */
namespace Yorunami.Client;

public sealed class MTips : MTipsBase
{
    public string title { get; private set; } = "";
    [AttName("content")] public string tipsContent { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        title = row[4];
        tipsContent = row[5];
    }
}
