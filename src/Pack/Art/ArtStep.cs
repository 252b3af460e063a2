namespace Yorunami.Pack;

/// <summary>
/// Makes sprites from the drawings of the art folder: small ones on sheets that a folder shares, large ones alone.
/// </summary>
public sealed class ArtStep : PackStep
{
    // The beginning of the shared sheets' names, after which they are numbered: "art-0", "art-1" and so on.
    private const string Sheet = "art";

    // After a change in one of these files, all pictures are made anew.
    public override string[] Code => Atlas.Code;

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var orders = new PictureTable(content).Read().ToLookup(order => StandsAlone(content, order));
        var alone = orders[true];
        var onSheets = orders[false];
        foreach (var order in alone)
            yield return Job(content, order.Path, [order], () => Atlas.Single(order.Folder, order.Load(content)));

        foreach (var folder in onSheets.GroupBy(order => order.Folder))
        {
            yield return Job(content, folder.Key, folder, () =>
                Atlas.Pack(folder.Key, folder.Select(order => order.Load(content)), Sheet));
        }
    }

    private static PackJob Job(
        ContentTree content, string name, IEnumerable<PictureOrder> orders, Func<IEnumerable<PackedAsset>> make)
    {
        var sources = orders.SelectMany(order => new Collage(content).SourcesOf(order.Source));
        return new PackJob(name, sources, make) { Settings = string.Join('\n', orders) };
    }

    // Whether a picture gets a texture of its own instead of a place on the folder's sheets.
    private static bool StandsAlone(ContentTree content, PictureOrder order)
    {
        if (order.IsLarge(content)) return true;

        // A sprite must lie in the same bundle as its sheet.
        var sheet = $"{order.Folder}/{Sheet}";
        return content.Delivery.PlaceOf(order.Path) != content.Delivery.PlaceOf(sheet);
    }
}
