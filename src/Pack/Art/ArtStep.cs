namespace Yorunami.Pack;

/// <summary>Drawings become sprites: the small ones of a folder on shared sheets, large ones alone.</summary>
public sealed class ArtStep : PackStep
{
    private const string Sheet = "art";

    public override string[] Code => Atlas.Code;

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var standsAlone = new PictureTable(content).Read().ToLookup(order => StandsAlone(content, order));
        foreach (var order in standsAlone[true])
            yield return Job(content, order.Path, [order], () => Atlas.Single(order.Folder, order.Load(content)));
        foreach (var set in standsAlone[false].GroupBy(order => order.Folder))
        {
            yield return Job(content, set.Key, set, () =>
                Atlas.Pack(set.Key, set.Select(order => order.Load(content)), Sheet));
        }
    }

    private static PackJob Job(
        ContentTree content, string name, IEnumerable<PictureOrder> orders, Func<IEnumerable<PackedAsset>> make) =>
        new(name, orders.SelectMany(order => new Collage(content).SourcesOf(order.Source)), make)
        {
            Settings = string.Join('\n', orders),
        };

    // A sprite must lie in one bundle with its sheet.
    private static bool StandsAlone(ContentTree content, PictureOrder order) =>
        order.IsLarge(content)
        || content.Delivery.PlaceOf(order.Path) != content.Delivery.PlaceOf($"{order.Folder}/{Sheet}");
}
