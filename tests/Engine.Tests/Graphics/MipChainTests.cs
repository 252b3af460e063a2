namespace Yorunami.Engine.Tests;

public class MipChainTests
{
    // The first picture is three pixels wide and two high: its odd column is left out. In the second one, which is one pixel
    // high, each pixel counts twice.
    [Fact]
    public void EachCopyIsHalfAsLargeAndTheMeanOfTheOneBefore()
    {
        byte[] picture = [.. Grey(10), .. Grey(20), .. Grey(99), .. Grey(30), .. Grey(40), .. Grey(99)];

        Assert.Equal([.. picture, .. Grey(25)], MipChain.Of(picture, 3, 2).MoveToArray());
        Assert.Equal([.. Grey(10), .. Grey(20), .. Grey(30), .. Grey(41), .. Grey(15), .. Grey(36), .. Grey(26)],
            MipChain.Of([.. Grey(10), .. Grey(20), .. Grey(30), .. Grey(41)], 4, 1).MoveToArray());
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(3, 2, 2)]
    [InlineData(112, 112, 7)]
    [InlineData(1024, 1, 11)]
    public void TheChainEndsWithOnePixel(int width, int height, int levels)
    {
        Assert.Equal(levels, MipChain.LevelsOf(width, height));
        var bytes = Enumerable.Range(0, levels).Sum(level => Math.Max(width >> level, 1) * Math.Max(height >> level, 1) * 4);
        Assert.Equal(bytes, MipChain.Of(new byte[width * height * 4], width, height).Length);
    }

    private static byte[] Grey(byte shade) => [shade, shade, shade, 255];
}
