using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <param name="Drawing">A drawing of the art folder, or with "fx/" a sprite of the effects.</param>
/// <param name="Share">Of the icon's width.</param>
/// <param name="Tint">Multiplies its colours.</param>
internal sealed record IconLayer(string Drawing, float Share, string Tint = "#FFFFFF")
{
    public string File => (Drawing.StartsWith("fx/", StringComparison.Ordinal) ? "Figures/" : "Art/") + Drawing + ".svg";

    public void Draw(SKCanvas canvas, ContentTree content, float size)
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColor.Parse(Tint), SKBlendMode.Modulate) };
        canvas.SaveLayer(paint);
        canvas.Translate(size * (1 - Share) / 2, size * (1 - Share) / 2);
        new Drawing(content.ReadText(File)).Cover(canvas, new Vector2(size * Share));
        canvas.Restore();
    }
}
