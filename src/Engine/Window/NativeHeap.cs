using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// The memory that the native libraries take from the C library. The first touch of a page is dear, on a virtual machine
/// dearer than decoding a picture into it; a huge page costs a fraction of the 512 that it stands for.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3, HugePages = 14, Populate = 23;
    private const int StepBytes = 8 << 20, LargeBlockBytes = 32 << 20, FewestBytesToReturn = 12 << 20, Page = 4096;
    private const int FewestOwnPages = 32, ReadAndWrite = 3, PrivateAndAnonymous = 0x22;

    private static readonly bool IsKnown = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
        && NativeLibrary.TryGetExport(library, nameof(mallopt), out _);

    private static nint start;
    private static long freed;

    /// <summary>
    /// Without a display card the driver takes and frees megabytes of small blocks in every frame, and keeps every picture
    /// here. Handing them back to the system each time costs as much as all our own work, so they are kept.
    /// </summary>
    public static void TuneForFrames()
    {
        if (!IsKnown || start != 0) return;
        _ = mallopt(TrimThreshold, 2 * StepBytes);
        _ = mallopt(TopPad, StepBytes);
        _ = mallopt(MapThreshold, LargeBlockBytes);
        start = sbrk(0);
    }

    /// <summary>Grows the heap for a block that a library is about to take, in huge pages.</summary>
    public static void MakeRoom(int bytes)
    {
        if (start == 0) return;
        NativeMemory.Free(NativeMemory.Alloc((nuint)bytes));
        Advise(start, sbrk(0) - start, HugePages);
    }

    public static void NoteFreed(int bytes) => freed += bytes;

    /// <summary>Once many pictures have gone, gives their holes back to the system. It may take a frame's time.</summary>
    public static void ReturnHoles()
    {
        if (start == 0 || freed < FewestBytesToReturn) return;
        freed = 0;
        _ = malloc_trim(0);
    }

    /// <summary>Clear memory; a large block shares its pages with no other.</summary>
    public static nint TakePages(int bytes)
    {
        if (!HasOwnPages(bytes)) return (nint)NativeMemory.AllocZeroed((nuint)bytes);
        var pages = mmap(0, bytes, ReadAndWrite, PrivateAndAnonymous, -1, 0);
        return pages != -1 ? pages : throw new OutOfMemoryException();
    }

    /// <summary>Has the system hand out new pages now, which is quicker than one by one as they are painted on.</summary>
    public static void FetchPages(nint pages, int bytes)
    {
        if (!HasOwnPages(bytes)) return;
        Advise(pages, bytes, HugePages);
        Advise(pages, bytes, Populate);
    }

    public static void ReturnPages(nint pages, int bytes)
    {
        if (HasOwnPages(bytes)) _ = munmap(pages, bytes);
        else NativeMemory.Free((void*)pages);
    }

    private static bool HasOwnPages(int bytes) => IsKnown && bytes > FewestOwnPages * Page;

    // A system that doesn't know the advice refuses it, and nothing is lost.
    private static void Advise(nint from, nint bytes, int advice)
    {
        if (IsKnown && bytes > FewestOwnPages * Page) _ = madvise(from & -Page, bytes, advice);
    }

    [DllImport("libc.so.6")]
    private static extern int mallopt(int setting, int value);

    [DllImport("libc.so.6")]
    private static extern int malloc_trim(nint keptBytes);

    [DllImport("libc.so.6")]
    private static extern int madvise(nint from, nint bytes, int advice);

    [DllImport("libc.so.6")]
    private static extern nint mmap(nint place, nint bytes, int access, int kind, int file, nint offset);

    [DllImport("libc.so.6")]
    private static extern int munmap(nint from, nint bytes);

    [DllImport("libc.so.6")]
    private static extern nint sbrk(nint growth);
}
