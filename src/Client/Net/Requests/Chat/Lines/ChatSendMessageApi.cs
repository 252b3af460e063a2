/*
 * Sends the text to the room whose id the chat data holds at that moment.
 */
namespace Yorunami.Client;

public sealed class ChatSendMessageApi : ChatLineRequest
{
    public void Request(string str) => Launch(
        ApiPaths.CHAT_SEND_MESSAGE, ("roomId", RoomId), ("senderId", Sender.playerId), ("senderName", Sender.name),
        ("content", str));
}
