using System.Diagnostics;

namespace Yorunami.Server;

/// <summary>
/// A folder that one program uses at a time. The lock is the system's, which lifts it with the process, however that ends.
/// </summary>
public static class FolderLock
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    /// <param name="patience">For whoever is just leaving, or only looks.</param>
    /// <returns>None while another program has the folder.</returns>
    public static IDisposable? Take(string folder, TimeSpan patience)
    {
        var file = FileIn(Directory.CreateDirectory(folder).FullName);
        for (var wait = Stopwatch.StartNew(); ; Thread.Sleep(Pause))
        {
            try
            {
                // To read is enough for it, and may be all that this user is allowed to.
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                if (wait.Elapsed > patience) return null;
            }
        }
    }

    public static bool IsTaken(string folder)
    {
        var file = FileIn(folder);
        try
        {
            if (File.Exists(file)) File.OpenHandle(file).Dispose();
            return false;
        }
        catch (IOException)
        {
            return true;
        }
        catch (UnauthorizedAccessException)
        {
            // Whoever may not even look finds out why with a server of their own.
            return false;
        }
    }

    private static string FileIn(string folder) => Path.Combine(folder, "lock");
}
