using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// A picture followed by its smaller copies, each half as large as the one before, as the display card takes them. Software
/// drivers take a millisecond to make them of an icon, and a screen has dozens.
/// </summary>
internal static class MipChain
{
    private const int Channels = 4;
    private const uint EveryOther = 0x00FF00FF;

    public static int LevelsOf(int width, int height) => 1 + (int)Math.Log2(Math.Max(width, height));

    public static PixelBlock Of(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var block = new PixelBlock(SizeOf(width, height)).Clear();
        var chain = block.Bytes;
        pixels.CopyTo(chain);
        var start = 0;
        while (width > 1 || height > 1)
        {
            var size = width * height * Channels;
            Halve(chain.Slice(start, size), width, height, chain[(start + size)..]);
            (start, width, height) = (start + size, Half(width), Half(height));
        }
        return block;
    }

    private static int Half(int side) => Math.Max(side / 2, 1);

    private static int SizeOf(int width, int height) =>
        width * height * Channels + (width > 1 || height > 1 ? SizeOf(Half(width), Half(height)) : 0);

    // The mean of four pixels; a side of one pixel counts twice. It runs over millions of them before it would be improved.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Halve(ReadOnlySpan<byte> large, int width, int height, Span<byte> small)
    {
        var from = MemoryMarshal.Cast<byte, uint>(large);
        var to = MemoryMarshal.Cast<byte, uint>(small);
        var (right, below) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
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

    private static uint Mean(uint a, uint b, uint c, uint d) => MeanOfTwo(a, b, c, d) | MeanOfTwo(a >> 8, b >> 8, c >> 8, d >> 8) << 8;

    // Every other channel of the pixels, which leaves each sum room.
    private static uint MeanOfTwo(uint a, uint b, uint c, uint d) =>
        ((a & EveryOther) + (b & EveryOther) + (c & EveryOther) + (d & EveryOther) + 0x00020002) >> 2 & EveryOther;
}
