namespace Yorunami.Engine;

/// <summary>
/// Memory for pixels, outside the garbage collector's heap. The first use of new memory takes longer than decoding a picture into
/// it. So the memory of one picture is kept for the next, up to what the pictures of a new screen need.
/// </summary>
/// <param name="IsNew">Whether the memory was never used before, and so holds only zeros.</param>
internal sealed record PixelPages(nint First, int Length, bool IsNew)
{
    // The most bytes that are kept while nobody uses them.
    private const int MostIdle = 16 << 20;

    // The size in bytes below which memory isn't worth keeping for the next picture.
    private const int SmallestIdle = 128 << 10;

    // The memory that nobody uses at present, beginning with what was given back first.
    private static readonly List<PixelPages> Idle = [];

    public static PixelPages Take(int length)
    {
        lock (Idle)
        {
            // More than twice the length isn't taken, since a large picture may soon need it.
            var large = Idle.Where(pages => pages.Length >= length && pages.Length / 2 <= length);
            var fitting = large.MinBy(pages => pages.Length);
            if (fitting is not null)
            {
                Idle.Remove(fitting);
                return fitting;
            }
        }

        return new PixelPages(NativeHeap.TakePages(length), length, IsNew: true);
    }

    public static void Return(PixelPages pages)
    {
        if (pages.Length < SmallestIdle)
        {
            NativeHeap.ReturnPages(pages.First, pages.Length);
            return;
        }

        lock (Idle)
        {
            Idle.Add(pages with { IsNew = false });

            var idle = Idle.Sum(each => each.Length);
            while (idle > MostIdle)
            {
                var oldest = Idle[0];
                Idle.RemoveAt(0);
                idle -= oldest.Length;
                NativeHeap.ReturnPages(oldest.First, oldest.Length);
            }
        }
    }
}
