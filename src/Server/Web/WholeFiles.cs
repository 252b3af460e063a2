using System.Collections.Concurrent;

namespace Yorunami.Server;

/// <summary>
/// Keeps damaged content from being handed out. Such a file is dated anew, by which the next build sees that it must make it
/// again.
/// </summary>
internal sealed class WholeFiles
{
    private readonly ConcurrentDictionary<string, DateTime> whole = [];

    /// <summary>Reads a bundle once for each of its dates; of other files it asks only that they are there.</summary>
    public bool Has(string file)
    {
        if (!File.Exists(file)) return false;
        var written = File.GetLastWriteTimeUtc(file);
        if (!file.EndsWith(PackedBundle.Extension, StringComparison.Ordinal) || whole.GetValueOrDefault(file) == written) return true;
        if (PackedBundle.IsIntact(file))
        {
            whole[file] = written;
            return true;
        }

        try
        {
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Content that nobody builds here.
        }

        return false;
    }
}
