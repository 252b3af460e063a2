namespace Yorunami.Client;

/// <summary>An official account tells the rooms that it has come.</summary>
public sealed class ChatOfficialLoginApi : ChatLineRequest
{
    public void Request(string str) =>
        Launch(ApiPaths.CHAT_SEND_ARTIST_LOGINED, ("artistId", Sender.playerId), ("artistName", Sender.name), ("content", str));
}
