using System.Text.Json;

namespace Yorunami.Server;

/// <summary>The note that a running server leaves in its data folder, so that the games of that folder find it.</summary>
/// <param name="Port">The first of the server's five ports.</param>
/// <param name="Word">
/// A random text that the server tells whoever asks at the port. Another program that has taken the port since doesn't know it.
/// </param>
public sealed record ServerNote(int Port, int ProcessId, string Word)
{
    public const string WordPath = "/word";

    private const int WordLength = 32;

    /// <summary>Reads the note of the server that uses a folder, or returns null if there is no such server.</summary>
    public static ServerNote? Find(string folder)
    {
        try
        {
            return FolderLock.IsTaken(folder) ? JsonSerializer.Deserialize<ServerNote>(File.ReadAllText(FileIn(folder))) : null;
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            // The server has only just started and hasn't written its note yet, or this user may not read the note.
            return null;
        }
    }

    internal static ServerNote Leave(string folder, int port)
    {
        var note = new ServerNote(port, Environment.ProcessId, Secrecy.NewCode(WordLength));
        File.WriteAllText(FileIn(folder), JsonSerializer.Serialize(note));
        return note;
    }

    private static string FileIn(string folder) => Path.Combine(folder, "server.json");
}
