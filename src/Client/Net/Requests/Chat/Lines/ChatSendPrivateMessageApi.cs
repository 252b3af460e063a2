namespace Yorunami.Client;

public sealed class ChatSendPrivateMessageApi : ChatLineRequest
{
    /// <param name="playerNames">The name of the friend who gets the message.</param>
    /// <param name="isEachOther">
    /// 1 if the player and that friend are friends of each other, otherwise 0. The server ignores this.
    /// </param>
    public void Request(string str, string playerNames, int isEachOther) => Launch(
        ApiPaths.CHAT_SEND_PRIVATE_MESSAGE, ("receiveNames", playerNames), ("senderId", Sender.playerId),
        ("senderName", Sender.name), ("isAutomaticallyReply", isEachOther), ("content", str));
}
