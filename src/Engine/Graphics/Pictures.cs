using SkiaSharp;

namespace Yorunami.Engine;

public static class Pictures
{
    private const int LongestSide = 8192;

    /// <summary>
    /// Makes a texture from a PNG, JPEG or WebP file. Returns null if the file is no picture, or if the picture is too large. The
    /// pixels are decoded only later.
    /// </summary>
    public static Texture? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec?.Info is not { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } info) return null;
        return Texture.Made(info.Width, info.Height, () => DecodePixels(file, Format(info.Width, info.Height)));
    }

    public static byte[] EncodePng(this Texture texture) => Encode(texture, SKEncodedImageFormat.Png, 100);

    public static byte[] EncodeJpeg(this Texture texture, int quality = 75) =>
        Encode(texture, SKEncodedImageFormat.Jpeg, quality);

    internal static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    // An incomplete file gives the rows that it has, and the others are clear.
    private static unsafe PixelBlock DecodePixels(byte[] file, SKImageInfo format)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        var pixels = new PixelBlock(format.BytesSize).Clear();
        fixed (byte* first = pixels.Bytes) codec.GetPixels(format, (nint)first);
        return pixels;
    }

    private static byte[] Encode(Texture texture, SKEncodedImageFormat format, int quality)
    {
        using var image = SKImage.FromPixelCopy(Format(texture.Width, texture.Height), texture.ReadPixels());
        using var data = image.Encode(format, quality);
        return data.ToArray();
    }
}
