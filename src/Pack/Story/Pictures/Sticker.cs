using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Draws figures and things with a white rim, like stickers.</summary>
internal static class Sticker
{
    private const float Rim = 4, RoomForRim = 8, FadeHeight = 70;

    public static void Draw(SKCanvas canvas, VectorPicture drawing, Placing placing, float rim = Rim) =>
        new Finish(rim).Draw(canvas, onto => placing.Draw(onto, drawing));

    public static void Draw(SKCanvas canvas, SKPicture drawing, Placing placing) =>
        new Finish(Rim).Draw(canvas, onto => placing.Draw(onto, drawing));

    public static Rect FrameOf(Rect bounds, Placing placing) => placing.Placed(bounds).Grown(RoomForRim);

    /// <summary>The part of a figure above the line y = 0. It fades out towards that line.</summary>
    public static VectorPicture UpperPart(VectorPicture drawing, Placing placing)
    {
        var whole = FrameOf(drawing.Bounds, placing);
        var upper = Rect.Between(whole.Min, whole.Max with { Y = Math.Min(whole.Max.Y, 0) });
        return Recorder.Record(upper, canvas =>
        {
            Draw(canvas, drawing, placing);
            using var fade = SKShader.CreateLinearGradient(
                new SKPoint(0, -FadeHeight), default, [SKColors.Transparent, SKColors.White], SKShaderTileMode.Clamp);
            using var eraser = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstOut };

            // The eraser reaches past the lower edge of the picture.
            canvas.DrawRect(whole.X, -FadeHeight, whole.Width, 2 * FadeHeight, eraser);
        });
    }
}
