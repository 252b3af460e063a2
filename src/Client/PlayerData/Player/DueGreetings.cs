using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The greetings that the player shall still see at home, such as new notices. The server sends them until it knows that they
/// were seen. Times are in milliseconds of the server's clock.
/// </summary>
public sealed class DueGreetings
{
    private readonly Dictionary<string, long> dueSinceWhenShown = [];
    private Dictionary<string, long> dueSince = [];

    public void Decode(JsonObject since) => dueSince = since.ToDictionary(each => each.Key, each => each.Value.AsLong());

    /// <summary>Since when the greeting is due, or 0 if it isn't.</summary>
    public long Since(string greeting) => dueSince.GetValueOrDefault(greeting);

    /// <summary>Whether the greeting is due and hasn't been shown in this run.</summary>
    public bool Awaits(string greeting) => Since(greeting) > DueSinceWhenShown(greeting);

    public void NoteShown(string greeting) => dueSinceWhenShown[greeting] = Since(greeting);

    /// <summary>Since when the greeting had been due when it was last shown, or 0 if it wasn't shown in this run.</summary>
    public long DueSinceWhenShown(string greeting) => dueSinceWhenShown.GetValueOrDefault(greeting);
}
