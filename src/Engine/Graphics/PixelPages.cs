namespace Yorunami.Engine;

/// <summary>
/// Memory for pixels. Its first touch costs more than a picture's decoding, so what one picture has left serves the next; only
/// as much lies idle as a screen brings in new pictures.
/// </summary>
internal sealed record PixelPages(nint First, int Length, bool IsNew)
{
    private const int MostIdle = 16 << 20, SmallestIdle = 128 << 10;

    /// <summary>The longest idle first.</summary>
    private static readonly List<PixelPages> Idle = [];

    public static PixelPages Take(int length)
    {
        lock (Idle)
        {
            // A much larger one may soon be wanted itself.
            if (Idle.Where(pages => pages.Length >= length && pages.Length / 2 <= length).MinBy(pages => pages.Length) is { } fitting)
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
            for (var idle = Idle.Sum(each => each.Length); idle > MostIdle; idle -= Idle[0].Length, Idle.RemoveAt(0))
                NativeHeap.ReturnPages(Idle[0].First, Idle[0].Length);
        }
    }
}
