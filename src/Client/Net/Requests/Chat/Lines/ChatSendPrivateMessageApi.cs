namespace Yorunami.Client;

public sealed class ChatSendPrivateMessageApi : ChatLineRequest
{
    public void Request(string str, string playerNames, int isEachOther) => Launch(
        ApiPaths.CHAT_SEND_PRIVATE_MESSAGE, ("receiveNames", playerNames), ("senderId", Sender.playerId),
        ("senderName", Sender.name), ("isAutomaticallyReply", isEachOther), ("content", str));
}
