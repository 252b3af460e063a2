using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>The memory that the native libraries take from the C library.</summary>
internal static class NativeHeap
{
    private const int TrimThreshold = -1, MapThreshold = -3;
    private const int KeptBytes = 16 << 20, LargeBlockBytes = 512 << 10;

    /// <summary>
    /// Without a display card the driver takes and frees megabytes of small blocks in every frame. Handing them back to the
    /// system each time costs as much as all our own work, so they are kept. Pictures do go back, and leave no holes.
    /// </summary>
    public static void TuneForFrames()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, nameof(mallopt), out _)) return;
        _ = mallopt(TrimThreshold, KeptBytes);
        _ = mallopt(MapThreshold, LargeBlockBytes);
    }

    [DllImport("libc.so.6")]
    private static extern int mallopt(int setting, int value);
}
