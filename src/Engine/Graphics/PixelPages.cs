namespace Yorunami.Engine;

/// <summary>
/// Memory for pixels, outside the garbage collector's heap. The first use of new memory takes longer than decoding a picture into
/// it. So the memory of one picture is kept for the next, up to what the pictures of a new screen need.
/// </summary>
/// <param name="First">The address of the first byte.</param>
/// <param name="IsNew">Whether the memory was never used before, and so holds only zeros.</param>
internal sealed record PixelPages(nint First, int Length, bool IsNew)
{
    private const int MostIdleBytes = 16 << 20, LeastBytesWorthKeeping = 128 << 10;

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
        if (pages.Length < LeastBytesWorthKeeping)
        {
            NativeHeap.ReturnPages(pages.First, pages.Length);
            return;
        }

        lock (Idle)
        {
            Idle.Add(pages with { IsNew = false });

            var idle = Idle.Sum(each => each.Length);
            while (idle > MostIdleBytes)
            {
                var oldest = Idle[0];
                Idle.RemoveAt(0);
                idle -= oldest.Length;
                NativeHeap.ReturnPages(oldest.First, oldest.Length);
            }
        }
    }
}
