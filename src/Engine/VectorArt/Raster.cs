using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>Pixels on which drawings are painted. They are a whole picture, or a part of a larger one.</summary>
/// <param name="Start">The place of the first pixel among the bytes.</param>
/// <param name="Stride">How many bytes there are from one row to the next.</param>
internal sealed record Raster(int Width, int Height, PixelBlock Pixels, int Start, int Stride)
{
    /// <summary>A whole picture. Its pixels can have any value until they are cleared.</summary>
    public Raster(int width, int height) : this(width, height, new PixelBlock(width * height * 4), 0, width * 4) { }

    /// <summary>
    /// The scale at which pictures are painted for a window with this scale. It has steps of a half: a window's scale up to 1.2
    /// gives 1, up to 1.7 it gives 1.5, and so on until 3. Without these steps, everything would be painted anew at each pixel
    /// while the player changes the window's size.
    /// </summary>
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

    /// <summary>The canvas has the drawing's own units, and the bounds fill the pixels exactly.</summary>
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

    /// <summary>Whatever is painted on the patch is also painted on this picture.</summary>
    public Raster Patch(int left, int top, int width, int height) =>
        this with { Width = width, Height = height, Start = Start + top * Stride + left * 4 };

    public ReadOnlySpan<byte> Row(int row) => Pixels.Bytes.Slice(Start + row * Stride, Width * 4);

    /// <summary>
    /// Makes a texture of the pixels. With a window, the pixels are given away when the texture is first drawn, since OpenGL has
    /// a copy from then on. Without a window, the pixels stay here, and the texture gets a copy whenever it needs them.
    /// </summary>
    /// <param name="painting">The work that still paints the pixels, if there is any.</param>
    public Texture ToTexture(Task? painting = null)
    {
        var kept = Pixels;
        if (!HostWindow.IsOpen)
        {
            return Texture.Made(Width, Height, () =>
            {
                painting?.Wait();
                var copy = PixelBlock.CopyOf(kept.Bytes);

                // Without this call, the garbage collector could free the block while its bytes are being copied.
                GC.KeepAlive(kept);
                return copy;
            });
        }

        var texture = Texture.Made(Width, Height, () =>
        {
            painting?.Wait();

            // The pixels are gone if OpenGL already has them, or if the texture was released. Then an empty block is enough.
            return Interlocked.Exchange(ref kept, null) ?? new PixelBlock(0);
        });

        // A texture may be released before it was ever drawn. Then the pixels are freed here, after the painting has ended.
        var painted = painting ?? Task.CompletedTask;
        texture.Released += () => painted.ContinueWith(_ => Interlocked.Exchange(ref kept, null)?.Dispose());
        return texture;
    }
}
