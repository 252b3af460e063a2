using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>A player's main connection, and their chat connection in a room.</summary>
public sealed class ChatTalker
{
    public ChatTalker(BareClient main)
    {
        (Main, Line) = (main, main.Beside());
        Entrance = Enter(ApiPaths.CHAT_JOIN_ROOM);
    }

    public BareClient Main { get; }
    public BareClient Line { get; }
    public (JoinResult Result, int Room) Entrance { get; }

    public int Id => Main.PlayerId;

    public static string Told(JsonNode line) => $"{line["senderName"]}:{line["content"]}";

    public (JoinResult Result, int Room) Enter(string path, int room = 0)
    {
        var answer = Line.Ask(path, new { playerId = Id, oldRoomId = room, newRoomId = room }).Answer;
        return ((JoinResult)(int)answer["result"]!, (int)answer["roomId"]!);
    }

    public void Say(string content, int? senderId = null) =>
        Line.Tell(ApiPaths.CHAT_SEND_MESSAGE, new { roomId = 7, senderId = senderId ?? Id, senderName = "局長", content });

    public void Whisper(string receiveNames, string content) =>
        Line.Tell(ApiPaths.CHAT_SEND_PRIVATE_MESSAGE, new { receiveNames, senderId = Id, content });

    public void SayInGuild(string content, int type = GuildNotice.LineType, int? senderId = null) =>
        Main.Tell(ApiPaths.CHAT_SEND_GUILD_MESSAGE,
            new { societyId = 1, senderId = senderId ?? Id, senderName = "局長", content, type });

    /// <summary>What has come on the chat connection, as "name:text".</summary>
    public List<string> Heard() => Line.TakePushes().ConvertAll(Told);

    public List<string> History() =>
        [.. Main.Ask(ApiPaths.CHAT_PRIVATE_LIST).Answer["chatPrivateMessages"]!["resultList"]!.AsArray()
            .Select(line => Told(line!))];
}
