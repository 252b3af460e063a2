using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Drawings with the white rim of an acrylic stand.</summary>
internal static class Sticker
{
    private const float Rim = 4, RimRoom = 2 * Rim, FadeHeight = 70;

    public static void Draw(SKCanvas canvas, VectorPicture drawing, Placing placing, float rim = Rim) =>
        new Finish(rim).Draw(canvas, onto => placing.Draw(onto, drawing));

    public static void Draw(SKCanvas canvas, SKPicture drawing, Placing placing) =>
        new Finish(Rim).Draw(canvas, onto => placing.Draw(onto, drawing));

    /// <summary>With room for the rim.</summary>
    public static Rect FrameOf(Rect bounds, Placing placing) => placing.Around(bounds).Grown(RimRoom);

    /// <summary>What lies above y 0, fading out towards there.</summary>
    public static VectorPicture UpperPart(VectorPicture drawing, Placing placing)
    {
        var whole = FrameOf(drawing.Bounds, placing);
        return Recorder.Record(Rect.Between(whole.Min, whole.Max with { Y = Math.Min(whole.Max.Y, 0) }), canvas =>
        {
            Draw(canvas, drawing, placing);
            using var fade = SKShader.CreateLinearGradient(
                new SKPoint(0, -FadeHeight), default, [SKColors.Transparent, SKColors.White], SKShaderTileMode.Clamp);
            using var eraser = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstOut };
            canvas.DrawRect(whole.X, -FadeHeight, whole.Width, 2 * FadeHeight, eraser);
        });
    }

    public static VectorPicture Cropped(VectorPicture picture, Rect frame) => picture with
    {
        Bounds = Rect.Between(Vector2.Max(picture.Bounds.Min, frame.Min), Vector2.Min(picture.Bounds.Max, frame.Max)),
    };
}
