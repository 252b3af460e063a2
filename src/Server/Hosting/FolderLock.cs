using System.Diagnostics;

namespace Yorunami.Server;

/// <summary>The operating system lifts the lock when the program ends, however that happens.</summary>
public static class FolderLock
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    /// <summary>Locks a folder until the returned object is disposed, or returns null if another program has it.</summary>
    /// <param name="patience">
    /// How long to wait if another program has the folder. That program may be about to end. Or it may only be calling
    /// <see cref="IsTaken"/>, which holds the lock for a moment.
    /// </param>
    public static IDisposable? Take(string folder, TimeSpan patience)
    {
        var file = FileIn(Directory.CreateDirectory(folder).FullName);
        var wait = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                // The file is opened only for reading. That is enough for a lock, and may be all that this user is allowed to do.
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                if (wait.Elapsed > patience) return null;
            }

            Thread.Sleep(Pause);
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
            // This user may not open the file. After this answer the game tries to start a server in the folder, which fails and
            // says why.
            return false;
        }
    }

    private static string FileIn(string folder) => Path.Combine(folder, "lock");
}
