/*
 * Draws the contents of whole picture bundles as grids of captioned thumbnails, one page for each
 * group of atlases. The page made without arguments names no atlas and so draws no thumbnails;
 * Leaves gives the pages that do. Build asks PicturesOf for the resource paths, which it reads
 * from the bundle files on disk, then finds, scales and places each sprite.
 */
using System.IO.Compression;
using Yorunami.Protocol;

namespace Yorunami.Gallery;

/// <summary>Shows the pictures that rows of the tables name, each with its own name.</summary>
internal sealed class RowPicturesPage(string name, Vector2 cell, params string[] atlases) : GalleryPage
{
    private const float Width = 1136, Caption = 16, Gap = 6;

    public RowPicturesPage() : this("", default) { }

    public override string Name => "RowPictures-" + name;

    public override IEnumerable<GalleryPage> Leaves() =>
    [
        new RowPicturesPage("items", new(80, 80), "ItemIcon", "ShopIcon"),
        new RowPicturesPage("skills", new(64, 48), "SkillIcon", "BuffIcon"),
        new RowPicturesPage("places", new(120, 100), "ChapterIcon", "ArenaUI", "DiskIcon"),
        new RowPicturesPage("banners", new(370, 142), "GachaSaleIcon", "ServerBanner"),
        new RowPicturesPage("guides", new(370, 142), "guide-*"),
    ];

    public override void Build(SceneObject canvas)
    {
        canvas.AddImage("bg/city-dusk", new Rect(0, 0, Width, 640)).Color = Color.FromRgb(0x3A3460);
        // The cast drops the part of a column that doesn't fit: 80 wide cells give 1136 / 86 = 13
        // columns, 370 wide ones give 3.
        var columns = (int)(Width / (cell.X + Gap));
        foreach (var (index, path) in atlases.SelectMany(PicturesOf).Index())
        {
            // With 13 columns of 80 by 80 cells, index 14 is column 1 of row 1, at x = 6 + 86 = 92
            // and y = 6 + 96 = 102.
            var corner = new Vector2(Gap + index % columns * (cell.X + Gap), Gap + index / columns * (cell.Y + Caption));
            var size = Resources.Find<Sprite>(path)!.Size;
            // The smaller ratio keeps the proportions and fits both sides: 160 by 80 in a cell of
            // 80 by 80 becomes 80 by 40. Smaller pictures are enlarged in the same way.
            size *= Math.Min(cell.X / size.X, cell.Y / size.Y);
            canvas.AddImage(path, new Rect(corner.X, corner.Y, size.X, size.Y));
            var caption = new Rect(corner.X, corner.Y + cell.Y, cell.X + Gap, Caption);
            canvas.AddText(ResourcePaths.NameOf(path), caption, new TextStyle { Size = 9, Color = Color.White });
        }
    }

    private static IEnumerable<string> PicturesOf(string atlases)
    {
        // The name may hold a wildcard, as "guide-*" does. It then matches several bundles, so the
        // paths below take the atlas from the file found and not from this argument.
        var folder = ResourcePaths.FolderOf(ResourcePaths.ServerFolder + ResourcePaths.BundleFile("Game/" + atlases));
        foreach (var file in Directory.GetFiles(Path.Combine(ServedContent.Folder, folder), atlases + ".*").Order())
        {
            using var bundle = ZipFile.OpenRead(file);
            foreach (var entry in bundle.Entries.Where(entry => Path.GetExtension(entry.Name) == ".sprite"))
                yield return $"Game/{Path.GetFileNameWithoutExtension(file)}/{Path.GetFileNameWithoutExtension(entry.Name)}";
        }
    }
}
