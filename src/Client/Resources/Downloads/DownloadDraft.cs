namespace Yorunami.Client;

/// <summary>
/// Where a file is written until it has arrived whole; a file that was there stays usable until then. Each start of the game has
/// drafts of its own: the same profile may be open twice, and fetch everything twice.
/// </summary>
public static class DownloadDraft
{
    private const string Ending = ".part";

    private static readonly PerHost<string> Mark = new(() => $".{Guid.NewGuid():N}");

    public static string Of(string path) => path + Mark.Value + Ending;

    /// <summary>Whether the file now is in its place.</summary>
    /// <param name="isSound">Judges a file by its path.</param>
    /// <param name="trouble">Why it can't go there, as in <see cref="StorageTrouble"/>.</param>
    public static bool PutInPlace(string path, Func<string, bool> isSound, out string? trouble)
    {
        var draft = Of(path);
        trouble = null;
        try
        {
            if (File.Exists(draft) && isSound(draft))
            {
                File.Move(draft, path, overwrite: true);

                // Also what a kill has left.
                foreach (var other in Directory.GetFiles(Path.GetDirectoryName(path)!, $"{Path.GetFileName(path)}.*{Ending}"))
                    FileManage.DeleteFile(other);
                return true;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (File.Exists(draft)) trouble = StorageTrouble.Of(error);
        }

        // The profile's other window was faster, and has cleared the drafts away.
        return !File.Exists(draft) && File.Exists(path) && isSound(path);
    }
}
