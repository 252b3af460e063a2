namespace Yorunami.Engine;

/// <summary>
/// A picture's pixels on their way to the display. They lie outside the collector's heap, which would keep the room of many
/// for most of a battle: whoever takes them disposes of them, and their pages serve the next ones.
/// </summary>
internal sealed unsafe class PixelBlock : IDisposable
{
    private PixelPages? pages;

    /// <summary>It holds anything until it is cleared.</summary>
    public PixelBlock(int length) => (Length, pages) = (length, PixelPages.Take(length));

    ~PixelBlock() => Return();

    public int Length { get; }

    public Span<byte> Bytes => pages is { } held ? new((void*)held.First, Length) : throw new ObjectDisposedException(nameof(PixelBlock));

    public static PixelBlock CopyOf(ReadOnlySpan<byte> pixels)
    {
        var copy = new PixelBlock(pixels.Length).Clear();
        pixels.CopyTo(copy.Bytes);
        return copy;
    }

    /// <summary>With a large picture this takes a while: best beside the frames.</summary>
    public PixelBlock Clear()
    {
        if (pages is { IsNew: true } held) NativeHeap.FetchPages(held.First, held.Length);
        else Bytes.Clear();
        return this;
    }

    public byte[] MoveToArray()
    {
        using (this) return Bytes.ToArray();
    }

    public void Dispose()
    {
        Return();
        GC.SuppressFinalize(this);
    }

    private void Return()
    {
        if (Interlocked.Exchange(ref pages, null) is { } held) PixelPages.Return(held);
    }
}
