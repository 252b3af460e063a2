namespace Yorunami.Engine;

/// <summary>
/// A picture followed by its smaller copies, each half as large as the one before, as the display card takes them. Software
/// drivers take a millisecond to make them of an icon, and a screen has dozens.
/// </summary>
internal static class MipChain
{
    private const int Channels = 4;

    public static int LevelsOf(int width, int height) => 1 + (int)Math.Log2(Math.Max(width, height));

    public static byte[] Of(byte[] pixels, int width, int height)
    {
        var chain = new byte[SizeOf(width, height)];
        pixels.AsSpan(0, width * height * Channels).CopyTo(chain);
        var start = 0;
        while (width > 1 || height > 1)
        {
            var size = width * height * Channels;
            Halve(chain.AsSpan(start, size), width, height, chain.AsSpan(start + size));
            (start, width, height) = (start + size, Half(width), Half(height));
        }
        return chain;
    }

    private static int Half(int side) => Math.Max(side / 2, 1);

    private static int SizeOf(int width, int height) =>
        width * height * Channels + (width > 1 || height > 1 ? SizeOf(Half(width), Half(height)) : 0);

    // The mean of four pixels; a side of one pixel counts twice.
    private static void Halve(ReadOnlySpan<byte> large, int width, int height, Span<byte> small)
    {
        var (right, below) = (width > 1 ? Channels : 0, height > 1 ? width * Channels : 0);
        var at = 0;
        for (var y = 0; y < Half(height); y++)
        {
            for (var x = 0; x < Half(width); x++)
            {
                var from = (y * 2 * width + x * 2) * Channels;
                for (var channel = from; channel < from + Channels; channel++)
                {
                    var sum = large[channel] + large[channel + right] + large[channel + below] + large[channel + right + below];
                    small[at++] = (byte)((sum + 2) / 4);
                }
            }
        }
    }
}
