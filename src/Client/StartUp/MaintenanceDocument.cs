using System.Text.Json;

namespace Yorunami.Client;

/// <summary>Fetches the document that tells of maintenance and of the current versions.</summary>
public static class MaintenanceDocument
{
    private static readonly PerHost<HttpRequest?> Latest = new();

    public static bool IsAwaited => Latest.Value is { IsDone: false };

    public static HttpRequest Request() => Fresh(ServiceConfigUtil.maintainUrl);

    public static HttpRequest RequestDebugPlayers() => Fresh(ServiceConfigUtil.debugerUserUrl);

    /// <summary>Hands a finished request to the <see cref="GlobalManager"/>. A malformed document is a failed fetch.</summary>
    public static bool TryApply(HttpRequest request)
    {
        try
        {
            if (request.Error != null) throw new FormatException(request.Error);
            GlobalManager.GetInstance().DecodeMaintenance(request.Text);
            return true;
        }
        catch (Exception error) when (error is JsonException or FormatException or KeyNotFoundException
            or ArgumentException or OverflowException or InvalidOperationException)
        {
            EngineLog.Warning($"Error:{request.Url} {error.Message}");
            return false;
        }
    }

    // The number keeps caches from answering.
    private static HttpRequest Fresh(string url) => Latest.Value =
        Http.Get($"{url}?{GameRandom.GetSystemRandom().Next(100000)}", ServiceConfigUtil.headersBaisc);
}
