/*
 * Checks that pixel memory comes back zeroed after Clear, even when an earlier block had filled
 * it, and can't be reached once disposed.
 */
namespace Yorunami.Engine.Tests;

public class PixelBlockTests
{
    [Theory]
    [InlineData(100)]
    [InlineData(1 << 20)]
    public void ClearedPixelsShowNothingOfThePictureThatLayThereBefore(int length)
    {
        using (var before = new PixelBlock(length).Clear()) before.Bytes.Fill(0xFF);

        using var block = new PixelBlock(length - 4).Clear();

        Assert.Equal(-1, block.Bytes.IndexOfAnyExcept((byte)0));
    }

    [Fact]
    public void PixelsThatWereGivenBackCannotBeTouched()
    {
        var block = new PixelBlock(1 << 20);
        block.Dispose();
        // Giving a block back twice must do no harm.
        block.Dispose();

        Assert.Throws<ObjectDisposedException>(() => block.Bytes.Length);
    }
}
