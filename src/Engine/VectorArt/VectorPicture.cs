using System.IO.Compression;
using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>
/// A recorded vector picture and the part of its canvas (y down) that it covers. It becomes pixels only when shown,
/// at the size it is shown at, so it is small to download and sharp in every window.
/// </summary>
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

    /// <summary>The picture as a texture of so many pixels a unit; it is painted when first drawn.</summary>
    public Texture ToTexture(float scale)
    {
        var (width, height) = Raster.SizeOf(Bounds, new Vector2(scale));
        return Texture.Made(width, height, () => Raster.Paint(Bounds, new Vector2(scale), DrawOn).Pixels);
    }
}
