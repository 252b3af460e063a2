using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>The place for which a text is written: the public room, a guild, or a person.</summary>
/// <param name="Listener">
/// The id of the guild, or the name of the person. It is empty for the room, and while nobody is chosen.
/// </param>
public readonly record struct ChatPlace(ChannelType Channel, string Listener = "")
{
    /// <summary>
    /// The id of the player who writes. Drafts outlast a restart of the game, and one account mustn't get those of another.
    /// </summary>
    public int Speaker { get; } = DataManage.GetInstance().playerData?.playerId ?? 0;

    public static ChatPlace Of(ChatItemInfo line) => line.targetMsgType switch
    {
        TargetMessageType.SOCIETY => new(ChannelType.SOCIETY, $"{line.societyId}"),
        TargetMessageType.PRIVATE => new(ChannelType.PRIVATE, line.targetPlayerNames.FirstOrDefault() ?? ""),
        _ => new(ChannelType.ALL),
    };
}
