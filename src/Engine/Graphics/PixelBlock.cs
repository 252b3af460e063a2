namespace Yorunami.Engine;

/// <summary>
/// A picture's pixels on their way to the display, clear at first. They lie outside the collector's heap, which would keep
/// their room for most of a battle: whoever takes them disposes of them, and the system has it back at once.
/// </summary>
internal sealed unsafe class PixelBlock(int length) : IDisposable
{
    private nint first = NativeHeap.TakePages(length);

    ~PixelBlock() => Return();

    public int Length => length;

    public Span<byte> Bytes => first != 0 ? new((void*)first, length) : throw new ObjectDisposedException(nameof(PixelBlock));

    public static PixelBlock CopyOf(ReadOnlySpan<byte> pixels)
    {
        var copy = new PixelBlock(pixels.Length).Fetch();
        pixels.CopyTo(copy.Bytes);
        return copy;
    }

    /// <summary>Has the system hand out all pages now, which is quicker than one by one as they are painted on.</summary>
    public PixelBlock Fetch()
    {
        NativeHeap.FetchPages(first, length);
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
        if (Interlocked.Exchange(ref first, 0) is not 0 and var pages) NativeHeap.ReturnPages(pages, length);
    }
}
