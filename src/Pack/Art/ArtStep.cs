namespace Yorunami.Pack;

/// <summary>Drawings become sprites: the small ones of a folder on shared sheets, large ones alone.</summary>
public sealed class ArtStep : PackStep
{
    public override string[] Code => ["Pack/Art"];

    public override IEnumerable<PackJob> Plan(ContentTree content) => new PictureTable(content).Read()
        .GroupBy(order => (Folder: ResourcePaths.FolderOf(order.Path), Alone: StandsAlone(content, order) ? order.Path : null))
        .Select(group => new PackJob(group.Key.Alone ?? group.Key.Folder, group.Select(order => order.Source), () => group.Key.Alone is null
            ? Atlas.Pack(group.Key.Folder, group.Select(order => order.Load(content)), "art")
            : Atlas.Single(group.Key.Folder, group.Single().Load(content)))
        {
            Settings = string.Join('\n', group.Select(order => $"{order} {group.Key}")),
        });

    // A sprite must lie in one bundle with its sheet.
    private static bool StandsAlone(ContentTree content, PictureOrder order) =>
        order.IsLarge(content)
        || content.Delivery.PlaceOf(order.Path) != content.Delivery.PlaceOf(ResourcePaths.FolderOf(order.Path) + "/art");
}
