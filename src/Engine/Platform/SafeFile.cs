using System.Runtime.InteropServices;
using System.Text;

namespace Yorunami.Engine;

/// <summary>
/// Writes files so that they are never half written. The new content goes into a second file, which then takes the name of the
/// first. If the program is killed meanwhile, the file has either the old or the new content.
/// </summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> bytes) =>
        Write(path, bytes, survivesPowerFailure: false, ownerOnly: false);

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Writes a file that couldn't be made anew, such as a key. When this method returns, the file is safe even if the power
    /// fails. That takes some milliseconds.
    /// </summary>
    public static void WriteDurably(string path, ReadOnlySpan<byte> bytes, bool ownerOnly = false) =>
        Write(path, bytes, survivesPowerFailure: true, ownerOnly);

    public static void WriteDurably(string path, string text) => WriteDurably(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Runs an action that writes a file. If the file can't be written, as on a full disk, nothing happens. For a file that may
    /// be missing for now, and that the caller tries to write again later.
    /// </summary>
    internal static void TryToWrite(Action write)
    {
        try
        {
            write();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The player is told of a full disk when something has to be written that can't wait.
        }
    }

    private static void Write(string path, ReadOnlySpan<byte> bytes, bool survivesPowerFailure, bool ownerOnly)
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
                if (survivesPowerFailure) file.Flush(flushToDisk: true);
            }

            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            // A half-written file would take the last room of a full disk.
            File.Delete(beside);
            throw;
        }

        if (survivesPowerFailure && !OperatingSystem.IsWindows()) FlushFolder(folder);
    }

    // A file's name is stored in its folder. So the folder must be written to the disk too. The C library does it, since .NET
    // can't open a folder.
    private static void FlushFolder(string folder)
    {
        const int ForReading = 0;
        var handle = open(folder, ForReading);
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
