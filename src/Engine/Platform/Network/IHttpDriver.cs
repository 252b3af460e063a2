namespace Yorunami.Engine;

/// <summary>
/// Carries out HTTP requests. A test provides its own driver to the host, in place of the real network. Every request must end,
/// at the latest when no data has come for its <see cref="HttpRequest.LongestSilence"/>.
/// </summary>
public interface IHttpDriver
{
    void Fetch(HttpRequest request, IHttpReceiver receiver);
}
