namespace Yorunami.Pack;

/// <summary>
/// Makes sprites from the drawings of the art folder: small ones on sheets that a folder shares, large ones alone.
/// </summary>
public sealed class ArtStep : PackStep
{
    // Other steps also make sheets in these folders, and give them other names.
    private const string SheetPrefix = "art";

    public override string[] RerunsOnChangesIn => Atlas.Code;

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var orders = new PictureTable(content).Read().ToLookup(order => StandsAlone(content, order));
        var alone = orders[true];
        var onSheets = orders[false];
        foreach (var order in alone)
            yield return Job(content, order.SpritePath, [order], () => Atlas.Single(order.Folder, order.Load(content)));

        foreach (var folder in onSheets.GroupBy(order => order.Folder))
        {
            yield return Job(content, folder.Key, folder, () =>
                Atlas.Pack(folder.Key, folder.Select(order => order.Load(content)), SheetPrefix));
        }
    }

    private static PackJob Job(
        ContentTree content, string name, IEnumerable<PictureOrder> orders, Func<IEnumerable<PackedAsset>> make)
    {
        var sources = orders.SelectMany(order => new Collage(content).SourcesOf(order.DrawingFile));
        return new PackJob(name, sources, make) { OtherInputs = string.Join('\n', orders) };
    }

    private static bool StandsAlone(ContentTree content, PictureOrder order)
    {
        if (order.IsLarge(content)) return true;

        // A sprite must lie in the same bundle as its sheet.
        var sheet = $"{order.Folder}/{SheetPrefix}";
        return content.Delivery.BundleOf(order.SpritePath) != content.Delivery.BundleOf(sheet);
    }
}
