using System.Collections.Concurrent;

namespace Yorunami.Server;

/// <summary>
/// Checks content files before they are handed out. A damaged file gets a new date, by which the next build sees that it
/// has to make that file again.
/// </summary>
internal sealed class UndamagedFiles
{
    private readonly ConcurrentDictionary<string, DateTime> dateByUndamagedBundle = [];

    /// <summary>Whether a file exists and, if it is a bundle, is undamaged. Each version of a bundle is read once.</summary>
    public bool Has(string file)
    {
        if (!File.Exists(file)) return false;

        var isBundle = file.EndsWith(PackedBundle.Extension, StringComparison.Ordinal);
        var written = File.GetLastWriteTimeUtc(file);
        if (!isBundle || dateByUndamagedBundle.GetValueOrDefault(file) == written) return true;

        if (!PackedBundle.IsIntact(file))
        {
            DateAnew(file);
            return false;
        }

        dateByUndamagedBundle[file] = written;
        return true;
    }

    private static void DateAnew(string file)
    {
        try
        {
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The content belongs to somebody else, and isn't built here.
        }
    }
}
