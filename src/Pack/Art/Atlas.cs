using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Lays pictures out on sheets and renders these at the canvas's size and at twice that.</summary>
public static class Atlas
{
    /// <summary>The clear room between sprites, and around them all: a tilted one runs out smoothly into it.</summary>
    private const int SheetSize = 1024, Gap = 4, Edge = Gap / 2;

    /// <summary>The code that shapes sheets and sprites, for the steps that make some.</summary>
    public static string[] Code => ["Pack/Art", "Engine/Assets/SpriteEntry.cs"];

    /// <summary>The sprites "folder/name" and their sheets, which are named after <paramref name="sheetName"/>.</summary>
    /// <param name="isShrunk">They are mostly seen much smaller than they are drawn.</param>
    public static IEnumerable<PackedAsset> Pack(
        string folder, IEnumerable<Picture> pictures, string sheetName = "sheet", bool isShrunk = false) =>
        Shelve(pictures).SelectMany((sheet, index) => Render(folder, $"{sheetName}-{index}", sheet, isShrunk));

    /// <summary>A sprite with a texture of its own, of the same name.</summary>
    public static IEnumerable<PackedAsset> Single(string folder, Picture picture) =>
        Render(folder, picture.Name, [(picture, new Rect(0, 0, picture.Size.X, picture.Size.Y))]);

    /// <summary>A file that stands for itself, as a web page wants it.</summary>
    public static byte[] DoubleSizePng(Picture picture)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)picture.Size.X * 2, (int)picture.Size.Y * 2));
        surface.Canvas.Scale(2);
        picture.Draw(surface.Canvas);
        return Png(surface);
    }

    private static List<List<(Picture Picture, Rect Place)>> Shelve(IEnumerable<Picture> pictures)
    {
        List<List<(Picture, Rect)>> sheets = [];
        float x = 0, y = SheetSize, shelfHeight = 0;
        foreach (var picture in pictures.OrderByDescending(each => each.Size.Y).ThenBy(each => each.Name, StringComparer.Ordinal))
        {
            var room = new Vector2(MathF.Ceiling(picture.Size.X), MathF.Ceiling(picture.Size.Y));
            if (x + room.X > SheetSize) (x, y, shelfHeight) = (Edge, y + shelfHeight, 0);
            if (y + room.Y > SheetSize)
            {
                sheets.Add([]);
                (x, y, shelfHeight) = (Edge, Edge, 0);
            }
            sheets[^1].Add((picture, new Rect(x, y, picture.Size.X, picture.Size.Y)));
            x += room.X + Gap;
            shelfHeight = Math.Max(shelfHeight, room.Y + Gap);
        }
        return sheets;
    }

    private static IEnumerable<PackedAsset> Render(
        string folder, string sheetName, List<(Picture Picture, Rect Place)> sheet, bool isShrunk = false)
    {
        // One that is alone, as the pictures of places are, fills its sheet.
        var edge = sheet.Count > 1 ? Edge : 0;
        if (edge == 0) sheet = [(sheet[0].Picture, new Rect(0, 0, sheet[0].Place.Width, sheet[0].Place.Height))];
        var width = (int)MathF.Ceiling(sheet.Max(each => each.Place.Max.X)) + edge;
        var height = (int)MathF.Ceiling(sheet.Max(each => each.Place.Max.Y)) + edge;
        var prefix = folder == "" ? "" : folder + "/";
        PlaceLight? light = null;
        foreach (var (scale, mark) in new[] { (1, ""), (2, Bundle.DoubleScaleMark) })
        {
            using var surface = SKSurface.Create(new SKImageInfo(width * scale, height * scale));
            foreach (var (picture, place) in sheet) Stamp(surface.Canvas, picture, place, scale);
            if (scale == 1 && sheet is [var (_, whole)]) light = Lamps.LightOf(surface, whole.Size);
            yield return new PackedAsset(prefix + sheetName + mark + Texture.Extension, Png(surface));
        }
        foreach (var (picture, place) in sheet)
        {
            var entry = new SpriteEntry(sheetName, width, place, picture.Border) { Light = light, IsShrunk = isShrunk };
            yield return PackedAsset.Json(prefix + picture.Name + Sprite.Extension, entry);
        }
    }

    // The outermost pixels are repeated once, so that a stretched sprite doesn't fade into the gap around it.
    private static void Stamp(SKCanvas sheet, Picture picture, Rect place, int scale)
    {
        var pixels = new SKImageInfo((int)MathF.Ceiling(place.Width * scale), (int)MathF.Ceiling(place.Height * scale));
        using var surface = SKSurface.Create(pixels);
        surface.Canvas.Scale(scale);
        picture.Draw(surface.Canvas);

        var corner = place.Min * scale;
        using var image = surface.Snapshot();
        var toPlace = SKMatrix.CreateTranslation(corner.X, corner.Y);
        using var shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, toPlace);
        using var paint = new SKPaint { Shader = shader };
        sheet.DrawRect(corner.X - 1, corner.Y - 1, pixels.Width + 2, pixels.Height + 2, paint);
    }

    private static byte[] Png(SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, 4));
        return data!.ToArray();
    }
}
