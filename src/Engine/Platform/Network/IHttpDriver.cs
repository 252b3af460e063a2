namespace Yorunami.Engine;

/// <summary>
/// Carries out HTTP requests. A test provides its own to the host, in place of the real network. Every request must end, at the
/// latest by its time-out.
/// </summary>
public interface IHttpDriver
{
    void Fetch(HttpRequest request, IHttpReceiver receiver);
}
