/*
 * Adds the name of a background image, read from the cell after MTipsBase's four.
 */
namespace Yorunami.Client;

public sealed class MTipsBg : MTipsBase
{
    [AttName("image_resource_name")] public string imageSourceName { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        imageSourceName = row[4];
    }
}
