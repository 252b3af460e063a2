namespace Yorunami.Server;

/// <summary>
/// A data folder has one server at a time. The lock is the system's, which lifts it with the process, however that ends.
/// </summary>
internal static class FolderLock
{
    private const int Tries = 20;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    /// <exception cref="ServerTroubleException">Another server has it.</exception>
    public static FileStream Take(string folder)
    {
        Directory.CreateDirectory(folder);
        for (var tries = 1; ; tries++)
        {
            try
            {
                return new FileStream(FileIn(folder), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (tries < Tries)
            {
                // Whoever just looks has it for a moment, too.
                Thread.Sleep(Pause);
            }
            catch (IOException) when (IsTaken(folder))
            {
                throw new ServerTroubleException(ServerTrouble.FolderInUse, $"Another server has {folder} open.");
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
