namespace Yorunami.Client;

/// <summary>Loads the server's document about maintenance and the newest versions.</summary>
public static class MaintenanceDocument
{
    private static readonly PerHost<HttpRequest?> Latest = new();

    /// <summary>Whether the document, or the list of debug players that is needed with it, is being loaded.</summary>
    public static bool IsAwaited => Latest.Value is { IsDone: false };

    public static HttpRequest Request() => Fresh(ServiceConfigUtil.maintainUrl);

    public static HttpRequest RequestDebugPlayers() => Fresh(ServiceConfigUtil.debugerUserUrl);

    /// <summary>
    /// Hands the document of a finished request to <see cref="GlobalManager"/>. Returns false if the request has failed or the
    /// document can't be read.
    /// </summary>
    public static bool TryApply(HttpRequest request)
    {
        if (request.Error != null) return Fail(request.Error);

        try
        {
            GlobalManager.GetInstance().DecodeMaintenance(request.Text);
            return true;
        }
        catch (Exception error) when (ReplyReading.IsMalformed(error))
        {
            return Fail(error.Message);
        }

        bool Fail(string why)
        {
            EngineLog.Warning($"Error:{request.Url} {why}");
            return false;
        }
    }

    private static HttpRequest Fresh(string url)
    {
        // The random number makes sure that no cache between here and the server answers.
        var number = GameRandom.GetSystemRandom().Next(100000);
        var request = Http.Get($"{url}?{number}", ServiceConfigUtil.headersBaisc);
        Latest.Value = request;
        return request;
    }
}
