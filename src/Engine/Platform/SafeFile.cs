using System.Runtime.InteropServices;
using System.Text;

namespace Yorunami.Engine;

/// <summary>Writes beside a file and then renames, so that a kill at any moment leaves the old content or the new.</summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> bytes) => Write(path, bytes, isKept: false, ownerOnly: false);

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// For what nobody could make anew. It is on the disk when this returns, whatever happens to the power then; that takes
    /// some milliseconds.
    /// </summary>
    public static void Keep(string path, ReadOnlySpan<byte> bytes, bool ownerOnly = false) =>
        Write(path, bytes, isKept: true, ownerOnly);

    public static void Keep(string path, string text) => Keep(path, Encoding.UTF8.GetBytes(text));

    /// <summary>For what can wait in memory: a disk that is full now has room again later, when its owner tries anew.</summary>
    internal static void IfThereIsRoom(Action write)
    {
        try
        {
            write();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Whoever must know hears of it from what can't wait.
        }
    }

    private static void Write(string path, ReadOnlySpan<byte> bytes, bool isKept, bool ownerOnly)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        Directory.CreateDirectory(folder);
        var beside = path + ".writing";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(beside, options))
            {
                file.Write(bytes);
                if (isKept) file.Flush(flushToDisk: true);
            }

            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            // What did get there would take a full disk its last room.
            File.Delete(beside);
            throw;
        }

        if (isKept && !OperatingSystem.IsWindows()) KeepNames(folder);
    }

    // The new name belongs to the folder, which .NET cannot open.
    private static void KeepNames(string folder)
    {
        var handle = open(folder, 0);
        if (handle < 0) return;
        _ = fsync(handle);
        _ = close(handle);
    }

    [DllImport("libc")]
    private static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc")]
    private static extern int fsync(int handle);

    [DllImport("libc")]
    private static extern int close(int handle);
}
