/*
 * Plays the radio's web server: notes each address, then answers by the file name in it with a
 * packed sound, a spoiled one or a 404.
 */
namespace Yorunami.Client.Tests;

/// <summary>A web site with the radio's real tracks and a few bad ones.</summary>
internal sealed class RadioSite : IHttpDriver
{
    public List<string> Fetched { get; } = [];

    public void Fetch(HttpRequest request, IHttpReceiver receiver)
    {
        Fetched.Add(request.Url);
        var piece = Path.GetFileNameWithoutExtension(request.Url);
        // Begins a reply of unknown length and never ends it, so the receiver has to give up by
        // itself.
        if (piece == "endless") receiver.Begin(200, null);
        else if (BytesOf(piece) is { } file) ScriptedServer.Send(receiver, file);
        else receiver.Begin(404, 0);
    }

    /// <summary>
    /// "damaged" keeps its first 201 bytes and loses the next 2799 to 0xFF.
    /// </summary>
    private static byte[]? BytesOf(string piece) => piece switch
    {
        "short" => BytesOf("battle")![..70_000],
        "no-sound" => "<html>"u8.ToArray(),
        "damaged" => [.. BytesOf("battle")!.Select((value, place) => place is > 200 and < 3000 ? (byte)0xFF : value)],
        _ => ReadPacked(piece),
    };

    private static byte[]? ReadPacked(string piece)
    {
        var file = Path.Combine(ServedContent.Folder, RadioFiles.SoundOf(piece));
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }
}
