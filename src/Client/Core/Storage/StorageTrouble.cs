namespace Yorunami.Client;

/// <summary>Why the game cannot use its own files, as the key of the text that tells the player.</summary>
public static class StorageTrouble
{
    private const int MoreThanAnAccountNeeds = 1 << 18;

    /// <summary>This user may not read a file of the game's own.</summary>
    public const string NotAllowed = "serverNotWritable";

    private const string ContentDamaged = "serverNoContent";

    /// <summary>None while the disk takes what is to be kept.</summary>
    public static string? Find() => In(() =>
    {
        var trial = FileManage.PathFormat("trial");
        SafeFile.Write(trial, new byte[MoreThanAnAccountNeeds]);
        File.Delete(trial);
    });

    /// <summary>The same before the server makes an account: then it would be too late to miss the key for its code.</summary>
    public static string? FindForAccount() => Find() ?? In(() => Secrets.Protect(""));

    /// <summary>
    /// For what could not be written. To try the disk afterwards is too late: what did get there has given its room back.
    /// </summary>
    public static string Of(Exception error) => FullDisk.IsReasonOf(error) ? "diskFull" : NotAllowed;

    /// <summary>For content that could not be fetched; none where the line is to blame.</summary>
    public static string? Of(HttpRequest transfer) => transfer switch
    {
        { StorageError: { } error } => Of(error),
        { Failure: HttpFailure.Status } => ContentDamaged,
        _ => null,
    };

    /// <summary>The file is there, but not for this user. It must not be taken for one that is lost.</summary>
    public static bool IsWithheld(string path)
    {
        try
        {
            File.OpenHandle(path).Dispose();
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error is UnauthorizedAccessException;
        }
    }

    private static string? In(Action writing)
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
