namespace Yorunami.Client;

/// <summary>Where a file is written until it has arrived whole; a file that was there stays usable until then.</summary>
public static class DownloadDraft
{
    public static string Of(string path) => path + ".part";

    /// <summary>Whether the file now is in its place.</summary>
    /// <param name="isSound">Judges a file by its path.</param>
    /// <param name="trouble">Why it can't go there, as in <see cref="StorageTrouble"/>.</param>
    public static bool PutInPlace(string path, Func<string, bool> isSound, out string? trouble)
    {
        trouble = null;
        try
        {
            if (!isSound(Of(path))) return false;
            File.Move(Of(path), path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            trouble = StorageTrouble.Of(error);
            return false;
        }
    }
}
