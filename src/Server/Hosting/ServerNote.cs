using System.Text.Json;

namespace Yorunami.Server;

/// <summary>The note that a running server leaves beside its store, so that the games that use this store find it.</summary>
/// <param name="Port">The port at which the server answers HTTP.</param>
/// <param name="Word">
/// A random text that the server tells whoever asks at the port. Another program that has taken the port since doesn't know it.
/// </param>
public sealed record ServerNote(int Port, int ProcessId, string Word)
{
    public const string WordPath = "/word";

    private const int WordLength = 32;

    /// <summary>Reads the note of the server that uses a store, or returns null if there is no such server.</summary>
    public static ServerNote? Find(string storeFolder)
    {
        try
        {
            return FolderLock.IsTaken(storeFolder)
                ? JsonSerializer.Deserialize<ServerNote>(File.ReadAllText(FileIn(storeFolder)))
                : null;
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            // The server has only just started and hasn't written its note yet, or this user may not read the note.
            return null;
        }
    }

    internal static ServerNote Leave(string storeFolder, int port)
    {
        var note = new ServerNote(port, Environment.ProcessId, Secrecy.NewCode(WordLength));
        File.WriteAllText(FileIn(storeFolder), JsonSerializer.Serialize(note));
        return note;
    }

    private static string FileIn(string storeFolder) => Path.Combine(storeFolder, "server.json");
}
