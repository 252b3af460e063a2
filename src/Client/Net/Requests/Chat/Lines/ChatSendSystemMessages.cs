namespace Yorunami.Client;

/// <summary>Announces a unit or a disc of the player in the chat room.</summary>
public sealed class ChatSendSystemMessages : ChatLineRequest
{
    public void Request(int unitID, int discID, string content) => Launch(
        ApiPaths.CHAT_SEND_SYSTEM_MESSAGE, ("roomId", RoomId), ("senderId", Sender.playerId), ("senderName", Sender.name),
        ("content", content == "" ? null : content), ("discId", discID > 0 ? discID : null),
        ("unitId", unitID > 0 ? unitID : null));
}
