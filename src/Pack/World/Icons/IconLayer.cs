using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>A drawing in the middle of an icon.</summary>
/// <param name="DrawingPath">The path of the drawing, without the outermost folder and ".svg".</param>
/// <param name="Share">The drawing's width, as a share of the icon's.</param>
/// <param name="Tint">The colour by which the drawing's colours are multiplied.</param>
internal sealed record IconLayer(string DrawingPath, float Share, string Tint = "#FFFFFF")
{
    public string File
    {
        get
        {
            var folder = DrawingPath.Split('/')[0] switch { "fx" => "Figures/", "pressings" => "World/", _ => "Art/" };
            return folder + DrawingPath + ".svg";
        }
    }

    /// <summary>The colours that replace the drawing's key colours #FE0001, #FE0002 and so on.</summary>
    public string[] Colours { get; init; } = [];

    public void Draw(SKCanvas canvas, ContentTree content, float size)
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColor.Parse(Tint), SKBlendMode.Modulate) };
        canvas.SaveLayer(paint);
        canvas.Translate(size * (1 - Share) / 2, size * (1 - Share) / 2);
        var svg = content.ReadText(File);
        foreach (var (index, colour) in Colours.Index()) svg = svg.Replace($"#FE000{index + 1}", colour);
        new Drawing(svg).Cover(canvas, new Vector2(size * Share));
        canvas.Restore();
    }
}
