namespace Yorunami.Client;

/// <summary>
/// The temporary file of a download. It replaces the old file only when it has arrived completely, so that the old one can be
/// used until then.
/// </summary>
public static class DownloadDraft
{
    public static string Of(string path) => path + ".part";

    /// <summary>
    /// Moves the temporary file to its place, and returns whether that has succeeded. It fails if the file is damaged or can't be
    /// moved.
    /// </summary>
    /// <param name="trouble">The reason why it can't be moved, as in <see cref="StorageTrouble"/>, or null.</param>
    public static bool PutInPlace(string path, Func<string, bool> isIntact, out string? trouble)
    {
        trouble = null;
        try
        {
            if (!isIntact(Of(path))) return false;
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
