namespace Yorunami.Engine.Tests;

internal static class PixelReader
{
    /// <summary>The colour of a pixel as 0xRRGGBB. Pixels are counted from the lower left, as points of the screen are.</summary>
    public static int RgbAt(this Texture picture, int x, int y)
    {
        var pixel = picture.ReadPixels().AsSpan(((picture.Height - 1 - y) * picture.Width + x) * 4);
        return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
    }
}
