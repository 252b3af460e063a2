/*
 * Lists the unit bundles on disk and shows them in pages of up to 18, each figure with its icon.
 * Leaves cuts the list into pages, and Build fills one of them.
 */
namespace Yorunami.Gallery;

/// <summary>Shows every figure at rest, with its icon.</summary>
public sealed class FiguresPage : GalleryPage
{
    private const int Columns = 6, Rows = 3;
    private const float Height = 160;

    private int Number { get; init; }
    private string[] Figures { get; init; } = [];

    public override string Name => $"Figures-{Number}";

    /// <summary>
    /// Drops the "UM_" of the bundle's name, because Cast.Figure puts it in front again.
    /// </summary>
    public override IEnumerable<GalleryPage> Leaves() => Cast.Bundles("Units").Select(bundle => bundle["UM_".Length..])
        .Chunk(Columns * Rows)
        .Select((figures, index) => new FiguresPage { Number = index + 1, Figures = figures });

    public override void Build(SceneObject canvas)
    {
        foreach (var (index, name) in Figures.Index())
        {
            var cell = Cast.Cell(canvas, index, Columns, Rows, name);
            var figure = Cast.Figure(name, cell, new Vector3(14, -80, 0));
            // Replaces the scale from Cast.Figure by one that falls as the sheet gets higher: 160
            // for a height of 1, 80 for 2. Heights below 1 count as 1, which also rules out a
            // division by zero.
            figure.Transform.LocalScale = new Vector3(Height / Math.Max(1, figure.Art!.Sheet.Height));
            cell.AddImage("Game/UnitIcon/" + name, new Rect(0, 136, 52, 52));
        }
    }
}
