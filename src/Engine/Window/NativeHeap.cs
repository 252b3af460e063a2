using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Tunes the memory that native libraries use on Linux. The system hands out memory in pages, and the first use of a page is
/// slow: on a virtual machine it takes longer than decoding a picture into the page. With huge pages, each as large as 512
/// ordinary pages, the first use of the same memory takes only a fraction of that time.
/// </summary>
internal static unsafe class NativeHeap
{
    // Numbers of the C library: the settings of mallopt, the advices of madvise, and the access and kind of mmap.
    private const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3;
    private const int HugePages = 14, Populate = 23;
    private const int ReadAndWrite = 3, PrivateAndAnonymous = 0x22;

    private const int Page = 4096;

    // A block up to this size shares its pages with other blocks. The system gets no advice about so little memory.
    private const int SmallBlockBytes = 32 * Page;

    private const int StepBytes = 8 << 20, LargeBlockBytes = 32 << 20, FewestBytesToReturn = 12 << 20;

    private static readonly bool HasGnuLibrary = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
        && NativeLibrary.TryGetExport(library, nameof(mallopt), out _);

    private static nint heapEndWhenTuned;
    private static long bytesFreedSinceReturn;

    private static bool IsTuned => heapEndWhenTuned != 0;

    private static nint HeapEnd => sbrk(0);

    /// <summary>
    /// Lets the C library keep freed memory. Without a graphics card, the OpenGL driver takes and frees megabytes of small blocks
    /// in every frame. Returning these blocks to the system each time would cost as much as all our own work.
    /// </summary>
    public static void TuneForFrames()
    {
        if (!HasGnuLibrary || IsTuned) return;

        // The heap keeps up to this much free memory at its end.
        _ = mallopt(TrimThreshold, 2 * StepBytes);

        // When the heap grows, it takes this much more than it needs now.
        _ = mallopt(TopPad, StepBytes);

        // Blocks below this size come from the heap. A larger block returns to the system as soon as it is freed.
        _ = mallopt(MapThreshold, LargeBlockBytes);
        heapEndWhenTuned = HeapEnd;
    }

    /// <summary>Prepares memory in huge pages for a block that a library will take next.</summary>
    public static void MakeRoom(int bytes)
    {
        if (!IsTuned) return;

        // Taking the memory makes the heap grow. When the memory is freed, it stays in the heap, where the library can take it.
        NativeMemory.Free(NativeMemory.Alloc((nuint)bytes));

        // The library may get any free part of the heap. So the advice is for all that the heap has grown since it was tuned.
        var grownBytes = HeapEnd - heapEndWhenTuned;
        if (grownBytes > SmallBlockBytes) Advise(heapEndWhenTuned, grownBytes, HugePages);
    }

    public static void NoteFreed(int bytes) => bytesFreedSinceReturn += bytes;

    /// <summary>
    /// Returns unused memory to the system, if many pictures were freed since the last time. This may take as long as a frame.
    /// </summary>
    public static void ReturnUnusedMemory()
    {
        if (!IsTuned || bytesFreedSinceReturn < FewestBytesToReturn) return;
        bytesFreedSinceReturn = 0;
        _ = malloc_trim(0);
    }

    /// <summary>Takes memory in which all bytes are 0. Unless the block is small, it has pages of its own.</summary>
    public static nint TakePages(int bytes)
    {
        if (!HasOwnPages(bytes)) return (nint)NativeMemory.AllocZeroed((nuint)bytes);
        var pages = mmap(0, bytes, ReadAndWrite, PrivateAndAnonymous, -1, 0);
        return pages != -1 ? pages : throw new OutOfMemoryException();
    }

    /// <summary>
    /// Makes the system hand out all pages of a new block at once, which is faster than one by one at their first use.
    /// </summary>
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

    private static bool HasOwnPages(int bytes) => HasGnuLibrary && bytes > SmallBlockBytes;

    // The address is rounded down to the start of a page, which madvise needs. An older system ignores advice that it doesn't
    // know.
    private static void Advise(nint from, nint bytes, int advice) => _ = madvise(from & -Page, bytes, advice);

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
