using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>Premultiplied RGBA pixels painted from drawings: a picture of its own, or a patch of a larger one.</summary>
/// <param name="Start">Where the first row begins among the pixels' bytes.</param>
/// <param name="Stride">Bytes from one row to the next.</param>
internal sealed record Raster(int Width, int Height, PixelBlock Pixels, int Start, int Stride)
{
    public Raster(int width, int height) : this(width, height, new PixelBlock(width * height * 4), 0, width * 4) { }

    /// <summary>The scale to paint for ahead of time; none without a window, where a picture is the exception.</summary>
    public static float? ScaleAhead => HostWindow.IsOpen ? Host.Current.PixelScale : null;

    /// <summary>The window's scale in halves, so that dragging its edge doesn't repaint everything at every pixel.</summary>
    public static float SteppedScale(float windowScale) => Math.Clamp(MathF.Ceiling(windowScale * 2 - 0.4f) / 2, 1, 3);

    public static (int Width, int Height) SizeOf(Rect bounds, Vector2 scale) =>
        (Math.Max(1, (int)MathF.Round(bounds.Width * scale.X)), Math.Max(1, (int)MathF.Round(bounds.Height * scale.Y)));

    public static Raster Paint(Rect bounds, Vector2 scale, Action<SKCanvas> paint)
    {
        var (width, height) = SizeOf(bounds, scale);
        var raster = new Raster(width, height);
        raster.Pixels.Clear();
        return raster.Paint(bounds, paint);
    }

    /// <summary>Paints in the drawing's own units; the bounds fill the pixels exactly.</summary>
    public unsafe Raster Paint(Rect bounds, Action<SKCanvas> paint)
    {
        fixed (byte* first = &Pixels.Bytes[Start])
        {
            using var surface = SKSurface.Create(Pictures.Format(Width, Height), (nint)first, Stride);
            surface.Canvas.Scale(Width / bounds.Width, Height / bounds.Height);
            surface.Canvas.Translate(-bounds.X, -bounds.Y);
            paint(surface.Canvas);
        }
        return this;
    }

    public Raster Patch(int left, int top, int width, int height) =>
        this with { Width = width, Height = height, Start = Start + top * Stride + left * 4 };

    public ReadOnlySpan<byte> Row(int row) => Pixels.Bytes.Slice(Start + row * Stride, Width * 4);

    /// <summary>
    /// A window's display keeps what it has been sent, so there the texture lets go of the pixels as it hands them over.
    /// </summary>
    /// <param name="painting">What still paints the pixels, if anything.</param>
    public Texture ToTexture(Task? painting = null)
    {
        var kept = Pixels;
        if (ScaleAhead == null)
        {
            return Texture.Made(Width, Height, () =>
            {
                painting?.Wait();
                var copy = PixelBlock.CopyOf(kept.Bytes);
                GC.KeepAlive(kept);
                return copy;
            });
        }

        var texture = Texture.Made(Width, Height, () =>
        {
            painting?.Wait();
            return Interlocked.Exchange(ref kept, null) ?? new PixelBlock(0);
        });
        texture.Released += () => (painting ?? Task.CompletedTask).ContinueWith(_ => Interlocked.Exchange(ref kept, null)?.Dispose());
        return texture;
    }
}
