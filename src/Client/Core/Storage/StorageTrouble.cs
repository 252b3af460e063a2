namespace Yorunami.Client;

/// <summary>Finds out why the game can't use its own files. Each reason is the key of a text for the player.</summary>
public static class StorageTrouble
{
    // More than an account needs.
    private const int TrialBytes = 1 << 18;

    public const string NotAllowed = "serverNotWritable";

    private const string ContentDamaged = "serverNoContent";

    /// <summary>Writes a file as a trial. Returns why that has failed, or null if it has worked.</summary>
    public static string? Find() => FailureOf(() =>
    {
        var trial = FileManage.PathFormat("trial");
        SafeFile.Write(trial, new byte[TrialBytes]);
        File.Delete(trial);
    });

    /// <summary>
    /// Tries to write the files that a new account needs. Returns why that has failed, or null if it has worked. One of these
    /// files is the key that protects the account's code. Call this before the server makes the account: without the key, the
    /// account would be lost.
    /// </summary>
    public static string? FindForAccount() => Find() ?? FailureOf(MakeKey);

    /// <summary>
    /// Why a file couldn't be written, as the exception tells it. A later trial with <see cref="Find"/> can't show that the disk
    /// was full: by then the unfinished file is deleted, and the disk has room again.
    /// </summary>
    public static string Of(Exception error) => FullDisk.IsReasonOf(error) ? "diskFull" : NotAllowed;

    /// <summary>The reason why content could not be downloaded, or null if only the connection has failed.</summary>
    public static string? Of(HttpRequest transfer) => transfer switch
    {
        { StorageError: { } error } => Of(error),

        // The server answers with an error status if it doesn't have the file, or if its file is damaged.
        { Failure: HttpFailure.Status } => ContentDamaged,
        _ => null,
    };

    /// <summary>Whether a file exists, but this user may not read it. The game must not treat such a file as lost.</summary>
    public static bool IsWithheld(string path)
    {
        try
        {
            File.OpenHandle(path).Dispose();
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    // If there is no key yet, protecting any text makes one.
    private static void MakeKey() => Secrets.Protect("");

    private static string? FailureOf(Action writing)
    {
        try
        {
            writing();
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Of(error);
        }
    }
}
