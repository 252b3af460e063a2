namespace Yorunami.Client.Tests;

/// <summary>A server for downloads, played by the test. It holds files, and can be told to mishandle the next requests.</summary>
internal sealed class ScriptedServer : IHttpDriver
{
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>
    /// What happens to the next requests in place of a proper answer. Each entry is used once, and gets the file that was asked
    /// for.
    /// </summary>
    public Queue<Action<IHttpReceiver, byte[]>> Mishaps { get; } = [];

    public List<HttpRequest> Asked { get; } = [];

    public static void Send(IHttpReceiver receiver, byte[] body, long? announced = null)
    {
        receiver.Begin(200, announced ?? body.Length);
        receiver.Write(body);
        receiver.End();
    }

    public void Fetch(HttpRequest request, IHttpReceiver receiver)
    {
        Asked.Add(request);
        var file = Files[request.Url[ServiceConfigUtil.ResourcesUrlHead.Length..].Split('?')[0]];
        if (Mishaps.TryDequeue(out var mishap)) mishap(receiver, file);
        else Send(receiver, file);
    }
}
