using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>Premultiplied RGBA pixels painted from drawings.</summary>
internal sealed record Raster(int Width, int Height, byte[] Pixels)
{
    /// <summary>The scale to paint for ahead of time; none without a window, where a picture is the exception.</summary>
    public static float? ScaleAhead => Host.Current is HeadlessHost ? null : Host.Current.PixelScale;

    /// <summary>The window's scale in halves, so that dragging its edge doesn't repaint everything at every pixel.</summary>
    public static float SteppedScale(float windowScale) => Math.Clamp(MathF.Ceiling(windowScale * 2 - 0.4f) / 2, 1, 3);

    public static (int Width, int Height) SizeOf(Rect bounds, Vector2 scale) =>
        (Math.Max(1, (int)MathF.Round(bounds.Width * scale.X)), Math.Max(1, (int)MathF.Round(bounds.Height * scale.Y)));

    /// <summary>Paints in the drawing's own units; the bounds fill the pixels exactly.</summary>
    public static unsafe Raster Paint(Rect bounds, Vector2 scale, Action<SKCanvas> paint)
    {
        var (width, height) = SizeOf(bounds, scale);
        var pixels = new byte[width * height * 4];
        fixed (byte* first = pixels)
        {
            var format = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(format, (nint)first);
            surface.Canvas.Scale(width / bounds.Width, height / bounds.Height);
            surface.Canvas.Translate(-bounds.X, -bounds.Y);
            paint(surface.Canvas);
        }
        return new Raster(width, height, pixels);
    }

    public void CopyTo(Raster page, int left, int top)
    {
        for (var row = 0; row < Height; row++)
            Pixels.AsSpan(row * Width * 4, Width * 4).CopyTo(page.Pixels.AsSpan(((top + row) * page.Width + left) * 4));
    }

    public Texture ToTexture() => new(Width, Height, () => Pixels);
}
