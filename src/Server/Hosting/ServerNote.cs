using System.Text.Json;

namespace Yorunami.Server;

/// <summary>What a running server leaves in its data folder, so that the games of that folder find it.</summary>
/// <param name="Port">The first of its five.</param>
/// <param name="Word">Whoever answers with it has written the note, and has not just come by the port since.</param>
public sealed record ServerNote(int Port, int ProcessId, string Word)
{
    /// <summary>Where the server says its word.</summary>
    public const string WordPath = "/word";

    /// <returns>None while the folder has no server.</returns>
    public static ServerNote? Find(string folder)
    {
        try
        {
            return FolderLock.IsTaken(folder) ? JsonSerializer.Deserialize<ServerNote>(File.ReadAllText(FileIn(folder))) : null;
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            // The server has only just taken the folder, or somebody else's has it.
            return null;
        }
    }

    internal static ServerNote Leave(string folder, int port)
    {
        var note = new ServerNote(port, Environment.ProcessId, Secrecy.NewCode(32));
        File.WriteAllText(FileIn(folder), JsonSerializer.Serialize(note));
        return note;
    }

    private static string FileIn(string folder) => Path.Combine(folder, "server.json");
}
