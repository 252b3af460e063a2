namespace Yorunami.Engine;

/// <summary>Provide one to the host to take the place of real HTTP. It must end every request, by its time-out at last.</summary>
public interface IHttpDriver
{
    void Fetch(HttpRequest request, IHttpReceiver receiver);
}
