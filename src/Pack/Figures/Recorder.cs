using System.Collections.Concurrent;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Yorunami.Pack;

/// <summary>Records drawings as vector pictures, which the engine paints when it needs them.</summary>
public static class Recorder
{
    // A picture is measured on a copy of half its size. So its bounds can be up to 2 units too wide on each side.
    private const float MeasuringScale = 0.5f;

    // The area that a piece may cover. A hero's canvas is 600 × 900, but wings and banners reach beyond it. A boss's canvas is
    // 1200 × 1000.
    private static readonly SKRect Reach = new(-150, -150, 1350, 1100);

    // The forms of a unit share most of their pieces, and to record these anew would take long.
    private static readonly ConcurrentDictionary<string, Lazy<VectorPicture>> Recorded = [];

    /// <summary>The elements of an SVG file, without the root element around them.</summary>
    public static string Inside(string svg) => svg[(svg.IndexOf('>') + 1)..svg.LastIndexOf("</svg>", StringComparison.Ordinal)];

    /// <summary>
    /// The elements of an SVG file. Of its outermost groups, only those with the given ids are kept. Elements that are in no
    /// group, such as the definitions, are always kept.
    /// </summary>
    public static string Groups(string svg, params string[] ids) => string.Concat(XElement.Parse(svg).Elements()
        .Where(element => element.Name.LocalName != "g" || ids.Contains((string?)element.Attribute("id"))));

    /// <summary>Records SVG elements as a picture that is just large enough for them.</summary>
    public static VectorPicture PictureOf(string elements) => Recorded.GetOrAdd(elements, _ => new Lazy<VectorPicture>(() =>
    {
        using var picture = Parse(elements);
        return VectorPicture.Of(Measure(picture), Save(picture));
    })).Value;

    public static VectorPicture Framed(string elements, Rect frame)
    {
        using var picture = Parse(elements, SKRect.Create(frame.X, frame.Y, frame.Width, frame.Height));
        return VectorPicture.Of(frame, Save(picture));
    }

    public static VectorPicture Record(float width, float height, Action<SKCanvas> draw) =>
        Record(new Rect(0, 0, width, height), draw);

    public static VectorPicture Record(Rect frame, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(SKRect.Create(frame.X, frame.Y, frame.Width, frame.Height)));
        using var picture = recorder.EndRecording();
        return VectorPicture.Of(frame, Save(picture));
    }

    public static SKPicture Parse(string elements) => Parse(elements, Reach);

    private static SKPicture Parse(string elements, SKRect box)
    {
        using var svg = new SKSvg();
        var viewBox = $"{box.Left} {box.Top} {box.Width} {box.Height}";
        svg.FromSvg($"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="{viewBox}">{elements}</svg>""");
        var picture = svg.Picture ?? throw new InvalidDataException("a drawing is empty");

        // The parsed picture begins at 0, so it is moved back to where the elements are.
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(box).DrawPicture(picture, box.Left, box.Top);
        return recorder.EndRecording();
    }

    private static byte[] Save(SKPicture picture)
    {
        using var data = picture.Serialize();
        return data.ToArray();
    }

    /// <summary>The area that a picture covers with something visible.</summary>
    public static Rect Measure(SKPicture picture)
    {
        var format =
            new SKImageInfo((int)(Reach.Width * MeasuringScale), (int)(Reach.Height * MeasuringScale), SKColorType.Alpha8);
        using var bitmap = new SKBitmap(format);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(MeasuringScale);
        canvas.DrawPicture(picture, -Reach.Left, -Reach.Top);

        var left = format.Width;
        var top = format.Height;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < format.Height; y++)
        {
            var row = bitmap.GetPixelSpan().Slice(y * bitmap.RowBytes, format.Width);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0) continue;

            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        if (right == 0) throw new InvalidDataException("a piece shows nothing");

        return new Rect(
            Reach.Left + left / MeasuringScale, Reach.Top + top / MeasuringScale,
            (right - left) / MeasuringScale, (bottom - top) / MeasuringScale);
    }
}
