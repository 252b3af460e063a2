using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>A player's main connection, and their chat connection in a room.</summary>
public sealed class ChatTalker
{
    // The "target" of a line on the chat connection, which says what the line is.
    public const int System = 1, Room = 2, Private = 4, Gain = 6, OfficialLogin = 11;

    public ChatTalker(BareClient main)
    {
        Main = main;
        Line = main.Beside();
        Entrance = Enter(ApiPaths.CHAT_JOIN_ROOM);
    }

    /// <summary>The player's main connection, on which the guild's lines come.</summary>
    public BareClient Main { get; }

    /// <summary>The player's chat connection, on which the room's lines and private ones come.</summary>
    public BareClient Line { get; }

    /// <summary>The server's answer when the player first came into a room.</summary>
    public (JoinResult Result, int Room) Entrance { get; }

    public int Id => Main.PlayerId;

    /// <summary>Writes a line as "name:text".</summary>
    public static string Told(JsonNode line) => $"{line["senderName"]}:{line["content"]}";

    /// <summary>Asks to enter a room with one of the requests that do so.</summary>
    /// <returns>The answer, and the room in which the player is now.</returns>
    public (JoinResult Result, int Room) Enter(string path, int room = 0)
    {
        var answer = Line.Ask(path, new { playerId = Id, oldRoomId = room, newRoomId = room }).Answer;
        return ((JoinResult)(int)answer["result"]!, (int)answer["roomId"]!);
    }

    /// <summary>Says something in the room, with a wrong name and room that the server must not trust.</summary>
    /// <param name="senderId">Another player's id, for a forged line.</param>
    public void Say(string content, int? senderId = null) =>
        Line.Tell(ApiPaths.CHAT_SEND_MESSAGE, new { roomId = 7, senderId = senderId ?? Id, senderName = "局長", content });

    public void Whisper(string receiveNames, string content) =>
        Line.Tell(ApiPaths.CHAT_SEND_PRIVATE_MESSAGE, new { receiveNames, senderId = Id, content });

    public void SayInGuild(string content, int type = GainNotice.LineType, int? senderId = null) =>
        Main.Tell(ApiPaths.CHAT_SEND_GUILD_MESSAGE,
            new { societyId = 1, senderId = senderId ?? Id, senderName = "局長", content, type });

    /// <summary>Takes the lines that have come on the chat connection, as "name:text".</summary>
    public List<string> Heard() => Line.TakePushes().ConvertAll(Told);

    /// <summary>The player's stored private lines, the newest first.</summary>
    public List<string> History() =>
        [.. Main.Ask(ApiPaths.CHAT_PRIVATE_LIST).Answer["chatPrivateMessages"]!["resultList"]!.AsArray()
            .Select(line => Told(line!))];
}
