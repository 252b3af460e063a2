using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Paints a poster. All measures are for a height of 176, and are scaled to the poster's real height.</summary>
internal sealed class PosterPainter(Poster poster, ContentTree content)
{
    private const float Height = 176, Margin = 18, SignSize = 34, FigureScale = 0.4f, FigureRoom = 150, RaysSize = 420;
    private const float HeadingSize = 17, TitleSize = 32, TitleMiddle = 84, LineHeight = 1.2f, CardRim = 4.5f;

    private static readonly SKColor Ink = new(0x1B, 0x14, 0x40), Gold = new(0xFF, 0xE0, 0x8A);

    private readonly float width = poster.Size.X / poster.Size.Y * Height;
    private readonly SKColor colour = SKColor.Parse(poster.Colour);

    private SKPoint FaceMiddle => new(width - 80, 84);

    public Picture ToPicture() => new(poster.Name, poster.Size, canvas =>
    {
        canvas.Scale(poster.Size.Y / Height);
        using var card = LabelShape.Outline(new(width, Height), radius: 21, cut: 30);

        // Everything is drawn on a layer, which is cut to the card's shape once. If each stroke were cut by itself, the
        // ground would show through the edge of the rim.
        if (poster.IsCard) canvas.ClipPath(card, antialias: true);
        canvas.SaveLayer();
        PaintGround(canvas);
        PaintUnit(canvas);
        PaintWords(canvas);
        foreach (var (index, sign) in poster.SignFiles.Index())
        {
            var corner = new SKPoint(Margin + index * (SignSize + 6), Height - SignSize - 10);
            Place(canvas, sign, corner, new(SignSize));
        }

        // The outer half of this line is cut off, since it lies outside the card.
        using var rim = new SKPaint { IsAntialias = true, Color = SKColors.White, IsStroke = true, StrokeWidth = 2 * CardRim };
        if (poster.IsCard) canvas.DrawPath(card, rim);
        canvas.Restore();
    });

    private void PaintGround(SKCanvas canvas)
    {
        canvas.DrawColor(colour);
        Place(canvas, poster.PlaceFile, default, new(width, Height));

        using var faint = new SKPaint { Color = SKColors.White.WithAlpha(90) };
        canvas.SaveLayer(faint);
        Place(canvas, Poster.RaysFile, FaceMiddle - new SKPoint(RaysSize / 2, RaysSize / 2), new(RaysSize));
        canvas.Restore();

        using var fade = SKShader.CreateLinearGradient(
            default, new SKPoint(width, 0), [colour.WithAlpha(245), colour.WithAlpha(170), colour.WithAlpha(0)],
            SKShaderTileMode.Clamp);
        using var wash = new SKPaint { Shader = fade };
        canvas.DrawPaint(wash);
    }

    private void PaintUnit(SKCanvas canvas)
    {
        // The recorder keeps what it has recorded. So the unit's drawings are read only once for all its pictures.
        var recorded = Recorder.PictureOf(poster.Unit.WholeFigure());
        using var figure = SKPicture.Deserialize(recorded.ReadRecording());
        var cornerX = FaceMiddle.X - HeroRecipe.FaceMiddle.X * FigureScale;
        var cornerY = FaceMiddle.Y - HeroRecipe.FaceMiddle.Y * FigureScale;
        canvas.DrawPicture(figure, SKMatrix.CreateScaleTranslation(FigureScale, FigureScale, cornerX, cornerY));
    }

    private void PaintWords(SKCanvas canvas)
    {
        using var heading = new SKFont(Lettering.Bold, HeadingSize);
        Write(canvas, poster.Heading, heading, Margin + HeadingSize, Gold);

        var lines = poster.Title.Split('／');
        using var title = new SKFont(Lettering.Bold, TitleSize);
        title.Size *= Math.Min(1, (width - Margin - FigureRoom) / lines.Max(line => title.MeasureText(line)));

        // The lines lie evenly around the middle. A line's baseline is about a third of its height below its own middle.
        var step = title.Size * LineHeight;
        var firstBaseline = TitleMiddle + step / 3 - (lines.Length - 1) * step / 2;
        foreach (var (index, line) in lines.Index())
            Write(canvas, line, title, firstBaseline + index * step, SKColors.White);
    }

    private static void Write(SKCanvas canvas, string text, SKFont font, float baseline, SKColor fill)
    {
        var rimWidth = font.Size / 4.5f;
        Lettering.WriteRimmed(canvas, text, new SKPoint(Margin, baseline), SKTextAlign.Left, font, fill, Ink, rimWidth);
    }

    private void Place(SKCanvas canvas, string file, SKPoint corner, Vector2 size)
    {
        canvas.Save();
        canvas.Translate(corner);
        new Drawing(content.ReadText(file)).Cover(canvas, size);
        canvas.Restore();
    }
}
