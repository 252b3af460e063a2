using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Lists the sprites that are made from the art folder: one for each drawing, and those that "pictures.txt" adds or changes.
/// </summary>
internal sealed class PictureTable(ContentTree content)
{
    private const string Folder = "Art/", File = Folder + "pictures.txt", Svg = ".svg";

    public IEnumerable<PictureOrder> Read()
    {
        var orders = content.Files(Folder, "*" + Svg)
            .Select(file => new PictureOrder(PathOf(file[Folder.Length..^Svg.Length]), file))
            .SelectMany(WithPlanes)
            .ToDictionary(order => order.SpritePath);
        foreach (var (line, cells) in content.Rows(File))
        {
            var order = ReadRow(line, cells);
            orders[order.SpritePath] = order;
        }
        return orders.Values;
    }

    private IEnumerable<PictureOrder> WithPlanes(PictureOrder whole)
    {
        yield return whole;
        if (!RoomPlanes.HasPlanes(whole.DrawingFile, content)) yield break;

        foreach (var plane in new[] { RoomPlanes.Far, RoomPlanes.Near })
            yield return whole with { SpritePath = $"{whole.SpritePath}-{plane}", Plane = plane };
    }

    // The path of a download has to begin with a resource type, such as Game.
    private string PathOf(string name) => content.Delivery.IsListedBuiltIn(name) ? name : "Game/" + name;

    // Reads a row of pictures.txt: the sprite's name, and then its drawing, if that has another name, and its settings.
    private PictureOrder ReadRow(int line, string[] cells)
    {
        var order = new PictureOrder(PathOf(cells[0]), Folder + cells[0] + Svg);
        foreach (var cell in cells[1..])
        {
            order = cell.Split('=') switch
            {
                [var drawing] => order with { DrawingFile = Folder + drawing + Svg },
                ["size", var size] when Numbers(size, 'x') is [> 0 and var width, > 0 and var height] =>
                    order with { Size = new Vector2(width, height) },
                ["margins", var margins] when Numbers(margins, '/') is [>= 0, >= 0, >= 0, >= 0] and var sides =>
                    order with { Border = new Margins(sides[0], sides[1], sides[2], sides[3]) },
                ["rim", var rim] when float.TryParse(rim, out var width) =>
                    order with { Finish = order.Finish with { Rim = width } },
                ["shade", var shade] when SKColor.TryParse(shade, out var colour) =>
                    order with { Finish = order.Finish with { Shade = colour } },
                _ => throw new ContentException(
                    File, line, $"'{cell}' is none of these: DRAWING, size=WxH, margins=L/T/R/B, rim=WIDTH, shade=RRGGBB"),
            };
        }
        if (!content.Exists(order.DrawingFile)) throw new ContentException(File, line, $"there is no {order.DrawingFile}");
        return order;
    }

    // The numbers of a text. What is no number becomes NaN, which is neither above nor below 0.
    private static float[] Numbers(string text, char separator) =>
        [.. text.Split(separator).Select(part => float.TryParse(part, out var number) ? number : float.NaN)];
}
