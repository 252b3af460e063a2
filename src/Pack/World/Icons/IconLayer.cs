using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <param name="Drawing">Of the art folder; with "fx/" of the effects, with "pressings/" of the world.</param>
/// <param name="Share">Of the icon's width.</param>
/// <param name="Tint">Multiplies its colours.</param>
internal sealed record IconLayer(string Drawing, float Share, string Tint = "#FFFFFF")
{
    public string File =>
        Drawing.Split('/')[0] switch { "fx" => "Figures/", "pressings" => "World/", _ => "Art/" } + Drawing + ".svg";

    /// <summary>They take the place of the key colours #FE0001, #FE0002 and so on.</summary>
    public string[] Colours { get; init; } = [];

    public void Draw(SKCanvas canvas, ContentTree content, float size)
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColor.Parse(Tint), SKBlendMode.Modulate) };
        canvas.SaveLayer(paint);
        canvas.Translate(size * (1 - Share) / 2, size * (1 - Share) / 2);
        var svg = Colours.Index()
            .Aggregate(content.ReadText(File), (text, key) => text.Replace($"#FE000{key.Index + 1}", key.Item));
        new Drawing(svg).Cover(canvas, new Vector2(size * Share));
        canvas.Restore();
    }
}
