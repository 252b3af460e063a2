namespace Yorunami.Client.Tests;

/// <summary>A network on which every request fails at once.</summary>
internal sealed class NoAnswer : IHttpDriver
{
    public void Fetch(HttpRequest request, IHttpReceiver receiver) => receiver.Fail(HttpFailure.Transport, "No connection.");
}
