namespace Yorunami.Engine;

/// <summary>
/// Memory for pixels, outside the garbage collector's heap. The first use of new memory takes longer than decoding a picture into
/// it. So the memory of one picture is kept for the next, up to what the pictures of a new screen need.
/// </summary>
/// <param name="IsNew">Whether the memory was never used before, and so holds only zeros.</param>
internal sealed record PixelPages(nint Address, int Length, bool IsNew)
{
    private const int MostIdleBytes = 16 << 20, LeastBytesWorthKeeping = 128 << 10;

    private static readonly List<PixelPages> Idle = [];

    public static PixelPages Take(int length)
    {
        lock (Idle)
        {
            // More than twice the length isn't taken, since a large picture may soon need it.
            var fitting = Idle.Where(pages => pages.Length >= length && pages.Length / 2 <= length);
            var smallest = fitting.MinBy(pages => pages.Length);
            if (smallest is not null)
            {
                Idle.Remove(smallest);
                return smallest;
            }
        }

        return new PixelPages(NativeHeap.TakePages(length), length, IsNew: true);
    }

    public static void Return(PixelPages pages)
    {
        if (pages.Length < LeastBytesWorthKeeping)
        {
            NativeHeap.ReturnPages(pages.Address, pages.Length);
            return;
        }

        lock (Idle)
        {
            Idle.Add(pages with { IsNew = false });

            var idleBytes = Idle.Sum(each => each.Length);
            while (idleBytes > MostIdleBytes)
            {
                var oldest = Idle[0];
                Idle.RemoveAt(0);
                idleBytes -= oldest.Length;
                NativeHeap.ReturnPages(oldest.Address, oldest.Length);
            }
        }
    }
}
