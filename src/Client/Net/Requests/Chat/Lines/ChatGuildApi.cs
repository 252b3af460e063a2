namespace Yorunami.Client;

/// <summary>
/// Sends a message or a notice to the player's guild. Unlike the other chat messages, it takes the main connection.
/// </summary>
public sealed class ChatGuildApi : NoReturnSendServiceAPI
{
    /// <param name="type"><see cref="GainNotice.LineType"/> or <see cref="GainNotice.NoticeType"/>.</param>
    public void Request(string str, int type)
    {
        var sender = DataManage.Player;
        needLoadingView = false;
        Launch(
            ApiPaths.CHAT_SEND_GUILD_MESSAGE, ("societyId", sender.societyId), ("senderId", sender.playerId),
            ("senderName", sender.name), ("senderGender", sender.gender), ("senderSnsIconUrl", sender.snsIconUrl),
            ("content", str), ("type", type));
    }
}
