namespace Yorunami.Engine;

/// <summary>
/// Fetches files over HTTP. To know when a request has ended, look at it in each frame, or wait for it in a routine with
/// <see cref="Wait.For(ICompletion)"/>.
/// </summary>
public static class Http
{
    public const double DefaultTimeout = 15;

    /// <summary>Fetches a file into memory.</summary>
    /// <param name="timeout">After how many seconds without data the request fails.</param>
    public static HttpRequest Get(
        string url, IReadOnlyDictionary<string, string>? headers = null, double timeout = DefaultTimeout) =>
        Start(new HttpRequest(url, headers, timeout, file: null));

    /// <summary>Fetches a file onto the disk. Its folder is made if needed. After a failure there is no file.</summary>
    public static HttpRequest Download(
        string url, string file, IReadOnlyDictionary<string, string>? headers = null, double timeout = DefaultTimeout) =>
        Start(new HttpRequest(url, headers, timeout, file));

    private static HttpRequest Start(HttpRequest request)
    {
        var driver = Host.Provided<IHttpDriver>() ?? Host.Service<SystemNetwork>();
        driver.Fetch(request, receiver: request);
        return request;
    }
}
