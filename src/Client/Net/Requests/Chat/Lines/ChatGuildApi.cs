namespace Yorunami.Client;

/// <summary>A line or a notice for the guild, over the main connection.</summary>
public sealed class ChatGuildApi : NoReturnSendServiceAPI
{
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
