using System.IO.Compression;
using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>
/// A picture as recorded drawing commands. It is painted as pixels only when it is shown, at the size that it has then. So it is
/// small to download, and sharp in any window.
/// </summary>
/// <param name="Bounds">The part of the drawing's canvas that the picture covers; y points down.</param>
public sealed record VectorPicture(Rect Bounds, byte[] Compressed)
{
    public static VectorPicture Of(Rect bounds, ReadOnlySpan<byte> recording)
    {
        using var packed = new MemoryStream();
        using (var packer = new BrotliStream(packed, CompressionLevel.Optimal)) packer.Write(recording);
        return new VectorPicture(bounds, packed.ToArray());
    }

    public byte[] ReadRecording()
    {
        using var recording = new MemoryStream();
        using var unpacker = new BrotliStream(new MemoryStream(Compressed), CompressionMode.Decompress);
        unpacker.CopyTo(recording);
        return recording.ToArray();
    }

    internal void DrawOn(SKCanvas canvas)
    {
        using var picture = SKPicture.Deserialize(ReadRecording()) ?? throw new InvalidDataException("a drawing is unreadable");
        canvas.DrawPicture(picture);
    }

    /// <param name="scale">How many pixels a unit of the drawing has.</param>
    public Texture ToTexture(float scale)
    {
        var (width, height) = Raster.SizeOf(Bounds, new Vector2(scale));
        return Texture.Made(width, height, () => Raster.Paint(Bounds, new Vector2(scale), DrawOn).Pixels);
    }
}
