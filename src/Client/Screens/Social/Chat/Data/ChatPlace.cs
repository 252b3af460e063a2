using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>Where a line is to be said.</summary>
/// <param name="Listener">The id of the guild, or the name of whom a private line is for; empty while nobody is chosen.</param>
public readonly record struct ChatPlace(ChannelType Channel, string Listener = "")
{
    /// <summary>The player. Drafts outlast a restart of the game, and another account may go on then.</summary>
    public int Speaker { get; } = DataManage.GetInstance().playerData?.playerId ?? 0;

    public static ChatPlace Of(ChatItemInfo line) => line.targetMsgType switch
    {
        TargetMessageType.SOCIETY => new(ChannelType.SOCIETY, $"{line.societyId}"),
        TargetMessageType.PRIVATE => new(ChannelType.PRIVATE, line.targetPlayerNames.FirstOrDefault() ?? ""),
        _ => new(ChannelType.ALL),
    };
}
