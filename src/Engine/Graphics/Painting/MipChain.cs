using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Makes the smaller copies of a picture that OpenGL wants, each half as large as the one before. OpenGL could make them itself,
/// but without a display card that takes a millisecond for an icon, and a screen has dozens of them.
/// </summary>
internal static class MipChain
{
    private const int Channels = 4;

    // Two of the four channels of a pixel, with a free byte above each for the sum of several pixels.
    private const uint EveryOtherChannel = 0x00FF00FF;

    /// <summary>How many pictures the original and its copies are together. The last copy has a single pixel.</summary>
    public static int LevelsOf(int width, int height) => 1 + (int)Math.Log2(Math.Max(width, height));

    /// <summary>The picture's pixels, followed by those of its copies.</summary>
    public static PixelBlock Of(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var block = new PixelBlock(SizeOf(width, height)).FetchMemory();
        var chain = block.Bytes;
        pixels.CopyTo(chain);
        var start = 0;
        while (width > 1 || height > 1)
        {
            var size = width * height * Channels;
            Halve(chain.Slice(start, size), width, height, chain[(start + size)..]);
            start += size;
            width = Half(width);
            height = Half(height);
        }
        return block;
    }

    private static int Half(int side) => Math.Max(side / 2, 1);

    private static int SizeOf(int width, int height)
    {
        var copies = width > 1 || height > 1 ? SizeOf(Half(width), Half(height)) : 0;
        return width * height * Channels + copies;
    }

    // Each pixel of the copy is the mean of four pixels. The method is optimised from its first call on, since one call may run
    // over millions of pixels.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Halve(ReadOnlySpan<byte> large, int width, int height, Span<byte> small)
    {
        var from = MemoryMarshal.Cast<byte, uint>(large);
        var to = MemoryMarshal.Cast<byte, uint>(small);

        // The distances to the next pixel on the right and to the next pixel below. In a picture that is only one pixel wide or
        // high, each pixel takes the place of its missing neighbour.
        var right = width > 1 ? 1 : 0;
        var below = height > 1 ? width : 0;
        var at = 0;
        for (var y = 0; y < Half(height); y++)
        {
            for (var x = 0; x < Half(width); x++)
            {
                var first = y * 2 * width + x * 2;
                to[at++] = Mean(from[first], from[first + right], from[first + below], from[first + right + below]);
            }
        }
    }

    private static uint Mean(uint a, uint b, uint c, uint d) =>
        MeanOfTwoChannels(a, b, c, d) | MeanOfTwoChannels(a >> 8, b >> 8, c >> 8, d >> 8) << 8;

    private static uint MeanOfTwoChannels(uint a, uint b, uint c, uint d)
    {
        var sums = (a & EveryOtherChannel) + (b & EveryOtherChannel) + (c & EveryOtherChannel) + (d & EveryOtherChannel);

        // Each sum is divided by 4. The 2 that is added to it makes the division round to the nearest number, and not down.
        return (sums + 0x00020002) >> 2 & EveryOtherChannel;
    }
}
