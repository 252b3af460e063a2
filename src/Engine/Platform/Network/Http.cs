namespace Yorunami.Engine;

/// <summary>HTTP GET. Poll the request, or wait for it in a routine with <see cref="Wait.For(ICompletion)"/>.</summary>
public static class Http
{
    public const double DefaultTimeout = 15;

    /// <param name="timeout">Seconds without data.</param>
    public static HttpRequest Get(
        string url, IReadOnlyDictionary<string, string>? headers = null, double timeout = DefaultTimeout) =>
        Start(new HttpRequest(url, headers, timeout, file: null));

    /// <summary>Streams the body into the file, whose folder is made. After a failure the file is gone.</summary>
    public static HttpRequest Download(
        string url, string file, IReadOnlyDictionary<string, string>? headers = null, double timeout = DefaultTimeout) =>
        Start(new HttpRequest(url, headers, timeout, file));

    private static HttpRequest Start(HttpRequest request)
    {
        (Host.Provided<IHttpDriver>() ?? Host.Service<SystemNetwork>()).Fetch(request, request);
        return request;
    }
}
