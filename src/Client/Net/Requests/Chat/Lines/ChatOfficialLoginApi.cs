namespace Yorunami.Client;

/// <summary>Announces in all chat rooms that an official account has logged in.</summary>
public sealed class ChatOfficialLoginApi : ChatLineRequest
{
    public void Request(string str) =>
        Launch(ApiPaths.CHAT_SEND_ARTIST_LOGINED, ("artistId", Sender.playerId), ("artistName", Sender.name), ("content", str));
}
