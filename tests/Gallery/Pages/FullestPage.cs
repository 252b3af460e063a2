/*
 * Fills a grid of 10 × 10 cells with pictures and texts. All that varies comes from the cell's
 * number, so the page is the same each time and measurements of it can be compared.
 */
namespace Yorunami.Gallery;

/// <summary>
/// Shows more than any screen of the game: 100 cells, each with 15 rectangles of pictures and two texts. The bench measures this
/// page.
/// </summary>
public sealed class FullestPage : GalleryPage
{
    private const int Columns = 10, Rows = 10, MostStars = 5;

    private static readonly string[] Elements = ["fire", "water", "wind", "light", "dark"];
    private static readonly string[] Names = ["ミナモ", "ホクト", "チリン", "ホムラ", "ランタン", "オタマ", "ホシミ"];
    private static readonly TextStyle NameStyle = new() { Size = 15, Color = Color.FromRgb(0x251C4A) };
    private static readonly TextStyle LevelStyle = new() { Size = 13, Rim = 4, Alignment = TextAlignment.Right };

    public override void Build(SceneObject canvas)
    {
        for (var i = 0; i < Columns * Rows; i++)
        {
            // Steps of 112 × 63 leave 2 between the cells. Cell 23 is in column 3 of row 2, at x
            // 345 and y 132.
            var cell = canvas.AddImage("ui/cell", new Rect(9 + i % Columns * 112, 6 + i / Columns * 63, 110, 61)).Owner;
            // Multiplied before it is divided, in whole numbers: cells 0 to 5 get the elements 0,
            // 2, 4, 2, 4 and 1.
            cell.AddImage($"icon/el-{Elements[i * 7 / 3 % Elements.Length]}", new Rect(7, 6, 26, 26));
            // All five stars are drawn in each cell, lit or empty, so the number of pictures stays
            // the same. Cell 0 has one lit star and cell 4 has five.
            for (var star = 0; star < MostStars; star++)
                cell.AddImage(star <= i % MostStars ? "icon/star" : "icon/star-empty", new Rect(6 + star * 11, 36, 13, 13));
            cell.AddText(Names[i % Names.Length], new Rect(37, 6, 70, 26), NameStyle);
            cell.AddText($"Lv{i % 99 + 1}", new Rect(60, 32, 40, 20), LevelStyle);
        }
    }
}
