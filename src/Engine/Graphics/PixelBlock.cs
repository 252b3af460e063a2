namespace Yorunami.Engine;

/// <summary>
/// The pixels of a picture until OpenGL has them. They are kept outside the garbage collector's heap, which would hold on to the
/// memory of many pictures for most of a battle. Dispose of a block when it isn't needed any more: its memory serves the next
/// one.
/// </summary>
internal sealed unsafe class PixelBlock : IDisposable
{
    private PixelPages? pages;

    /// <summary>Takes memory for this many bytes. They can have any value until the block is cleared.</summary>
    public PixelBlock(int length)
    {
        Length = length;
        pages = PixelPages.Take(length);
    }

    ~PixelBlock() => Return();

    public int Length { get; }

    public Span<byte> Bytes
    {
        get
        {
            if (pages is not { } held) throw new ObjectDisposedException(nameof(PixelBlock));
            return new((void*)held.Address, Length);
        }
    }

    public static PixelBlock CopyOf(ReadOnlySpan<byte> pixels)
    {
        var copy = new PixelBlock(pixels.Length).FetchMemory();
        pixels.CopyTo(copy.Bytes);
        return copy;
    }

    /// <summary>
    /// Makes the system hand out all memory of a new block at once. Otherwise the system would hand it out bit by bit while the
    /// block is written, which takes longer.
    /// </summary>
    public PixelBlock FetchMemory()
    {
        if (pages is { IsNew: true } held) NativeHeap.FetchPages(held.Address, held.Length);
        return this;
    }

    /// <summary>
    /// Sets all bytes of a new block to 0. If something was written to the block already, it may stay. For a large picture this
    /// takes a while, so it is best done on another thread, while the frames go on.
    /// </summary>
    public PixelBlock Clear()
    {
        // New memory holds only zeros already.
        if (pages is { IsNew: true }) return FetchMemory();

        Bytes.Clear();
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
