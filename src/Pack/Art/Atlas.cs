using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Lays pictures out on sheets, and renders each sheet at the canvas's size and at twice that size.</summary>
public static class Atlas
{
    private const int SheetSize = 1024;

    // The room between two sprites. On each side, Stamp repeats the sprite's outermost pixels there. The rest stays clear, and
    // gives a tilted sprite a smooth edge.
    private const int Gap = 4;
    private const int SheetMargin = Gap / 2;

    /// <summary>The code that shapes sheets and sprites. Every step that makes sprites must rerun on changes in it.</summary>
    public static string[] Code => ["Pack/Art", "Engine/Assets/SpriteEntry.cs"];

    /// <summary>Makes the sprites "folder/name", and the sheets on which they lie.</summary>
    /// <param name="isShrunk">Whether the pictures are mostly shown much smaller than they are drawn.</param>
    public static IEnumerable<PackedAsset> Pack(
        string folder, IEnumerable<Picture> pictures, string sheetPrefix = "sheet", bool isShrunk = false) =>
        Arrange(pictures).SelectMany((sheet, index) => Render(folder, $"{sheetPrefix}-{index}", sheet, isShrunk));

    /// <summary>Makes a sprite with a texture of its own, which has the same name.</summary>
    public static IEnumerable<PackedAsset> Single(string folder, Picture picture) =>
        Render(folder, picture.Name, [(picture, new Rect(0, 0, picture.Size.X, picture.Size.Y))]);

    public static byte[] DoubleSizePng(Picture picture)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)picture.Size.X * 2, (int)picture.Size.Y * 2));
        surface.Canvas.Scale(2);
        picture.Draw(surface.Canvas);
        return Png(surface);
    }

    // Divides the pictures among sheets, and places them there in rows, the tallest ones first.
    private static List<List<(Picture Picture, Rect Place)>> Arrange(IEnumerable<Picture> pictures)
    {
        List<List<(Picture, Rect)>> sheets = [];
        var x = 0f;
        var rowHeight = 0f;

        // There is no sheet yet. At this height the first picture doesn't fit, and begins one.
        var y = (float)SheetSize;

        foreach (var picture in pictures.OrderByDescending(each => each.Size.Y).ThenBy(each => each.Name, StringComparer.Ordinal))
        {
            var room = new Vector2(MathF.Ceiling(picture.Size.X), MathF.Ceiling(picture.Size.Y));
            if (x + room.X > SheetSize)
            {
                x = SheetMargin;
                y += rowHeight;
                rowHeight = 0;
            }
            if (y + room.Y > SheetSize)
            {
                sheets.Add([]);
                x = SheetMargin;
                y = SheetMargin;
                rowHeight = 0;
            }
            sheets[^1].Add((picture, new Rect(x, y, picture.Size.X, picture.Size.Y)));
            x += room.X + Gap;
            rowHeight = Math.Max(rowHeight, room.Y + Gap);
        }
        return sheets;
    }

    private static IEnumerable<PackedAsset> Render(
        string folder, string sheetName, List<(Picture Picture, Rect Place)> sheet, bool isShrunk = false)
    {
        var margin = SheetMargin;
        if (sheet is [var (onlyPicture, itsPlace)])
        {
            margin = 0;
            sheet = [(onlyPicture, new Rect(0, 0, itsPlace.Width, itsPlace.Height))];
        }

        var width = (int)MathF.Ceiling(sheet.Max(each => each.Place.Max.X)) + margin;
        var height = (int)MathF.Ceiling(sheet.Max(each => each.Place.Max.Y)) + margin;
        var prefix = folder == "" ? "" : folder + "/";
        PlaceLight? light = null;
        foreach (var (scale, mark) in new[] { (1, ""), (2, Bundle.DoubleScaleMark) })
        {
            using var surface = SKSurface.Create(new SKImageInfo(width * scale, height * scale));
            foreach (var (picture, place) in sheet) Stamp(surface.Canvas, picture, place, scale);

            // The picture of a place is alone on its sheet, and lights the figures in front of it. Other
            // pictures give no light.
            if (scale == 1 && sheet.Count == 1) light = Lamps.LightOfWholePlace(surface, sheet[0].Place.Size);
            yield return new PackedAsset(prefix + sheetName + mark + Texture.Extension, Png(surface));
        }
        foreach (var (picture, place) in sheet)
        {
            var entry = new SpriteEntry(sheetName, width, place, picture.Border) { Light = light, IsShrunk = isShrunk };
            yield return PackedAsset.Json(prefix + picture.Name + Sprite.Extension, entry);
        }
    }

    // Draws a picture at its place on a sheet. Its outermost pixels are repeated once around it, so that a stretched sprite
    // doesn't fade into the gap.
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

        // With the default settings, this would take twice as long, and make the files only a tenth smaller.
        const SKPngEncoderFilterFlags filters = SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up;
        using var data = pixels.Encode(new SKPngEncoderOptions(filters, zLibLevel: 4));
        return data!.ToArray();
    }
}
