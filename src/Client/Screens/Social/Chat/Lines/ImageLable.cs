using static Yorunami.Client.ChatHyperLinkData;
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>A line of the chat, which shows one message.</summary>
public sealed partial class ImageLable : Component
{
    /// <summary>How many characters a line of the mini chat has for name, colon and content.</summary>
    public const int MINI_CHAT_LENGTH = 24;

    public const string EMPTY_SPACE = "        ", Ellipsis = "...";

    private const string Colon = "：", GotIt = "】を獲得しました!";

    // A sign and the blanks beside it are together as wide as EMPTY_SPACE.
    private const string OwnIndent = "  " + OwnSign + "   ", ReplyIndent = ReplySign + "  ";

    [Wired] public ChatLineFrame frame = null!;

    private bool _isMiniChat;

    public Color textColor { get; private set; }
    public ChatItemInfo chatinfo { get; private set; } = new();

    public static ImageLable Show(ChatItemInfo message, Transform area, bool isMiniChat)
    {
        var line = ResoucesManage.LoadPrefab<ImageLable>(PrefabPaths.CHAT_IMAGE_LABLE_PATH, area.Owner)!;
        line.itemsArea = area;
        line.textSize = isMiniChat ? TextSize.Note : TextSize.Large;
        line.setChatInfo(message, isMiniChat);
        return line;
    }

    public void setChatInfo(ChatItemInfo message, bool isMiniChat)
    {
        chatinfo = message;
        _isMiniChat = isMiniChat;
        textColor = getColorByTargetChannel(message.targetMsgType);
        switch (message.targetMsgType)
        {
            case TargetMessageType.PRIVATE when !message.IsOwn:
                WriteInWindow(ReplyIndent);
                WriteSpeech(Color.White);
                break;
            case TargetMessageType.OFFICIAL_ARTIST_LOGINED or TargetMessageType.LOCALSYSTEM:
                WriteRemark(message.content);
                break;
            case TargetMessageType.SYSTEM:
                WriteRemark("[SYSTEM]" + message.content);
                break;
            case TargetMessageType.OFFICIAL_ARTIST:
                WriteInWindow(EMPTY_SPACE);
                WriteSpeech(textColor);
                break;
            case TargetMessageType.NOTICE or TargetMessageType.SOCIETY_NOTICE:
                setTextNotice(message);
                break;
            default:
                WriteOrdinaryLine();
                break;
        }

        SettleRows();
    }

    public void setTextNotice(ChatItemInfo message)
    {
        var announced = AnnouncedBy(message);
        if (announced is null) return;

        var (title, link) = announced.Value;
        WriteInWindow(EMPTY_SPACE);
        setText(message.playerName + "さんが【", textColor, isBold: true);
        var (shownTitle, ending) = _isMiniChat ? CutForMiniChat(title, link) : (title, GotIt);
        setText(shownTitle, textColor, isBold: true, link);
        setText(ending, textColor, isBold: true);
    }

    /// <summary>Makes the sender of this message the addressee of private messages.</summary>
    public void setFriendName()
    {
        ChatControl.instance?.addNameToPrivate(chatinfo.playerName);
        UiSound.Select();
    }

    // The title of the announced unit or disc, and the link to its details. Null if the tables have no such unit or disc.
    private static (string Title, ChatHyperLinkData Link)? AnnouncedBy(ChatItemInfo message)
    {
        if (message.unitID != -1 && MasterDataManage.GetMasterData<MUnit>(message.unitID) is { } unit)
            return ($"★{unit.StarLevel}{unit.name}", new(LinkType.UNIT_TYPE, message.unitID));

        // Only discs with five stars are announced.
        if (message.discID != -1 && MasterDataManage.GetMasterData<MDisc>(message.discID) is { } disc)
            return ($"★5{disc.name}", new(LinkType.DISC_TYPE, message.discID));

        return null;
    }

    private (string Title, string Ending) CutForMiniChat(string title, ChatHyperLinkData link)
    {
        // One character less than what the player's name leaves, as in an ordinary line, where a colon follows the name.
        var nameLength = chatinfo.playerName.Length;
        var room = MINI_CHAT_LENGTH - nameLength - 1;
        var shownTitle = title[..Math.Clamp(room, 0, title.Length)];

        var endingLength = room - title.Length;
        if (link.curLinkType == LinkType.DISC_TYPE)
        {
            // A disc has another rule. The ending gets as many characters as the player's name has more than the disc's name.
            var discNameLength = title.Length - "★5".Length;
            endingLength = nameLength - discNameLength;
        }

        if (endingLength == 0) return (shownTitle, "");

        var ending = GotIt[..Math.Clamp(endingLength, 0, GotIt.Length)];
        return (shownTitle, ending + Ellipsis);
    }

    private void WriteOrdinaryLine()
    {
        if (chatinfo.playerName == "")
        {
            setText(chatinfo.content, Color.White);
        }
        else if (chatinfo.IsOwn)
        {
            WriteOwnLine();
        }
        else
        {
            WriteInWindow(EMPTY_SPACE);
            WriteSpeech(Color.White);
        }
    }

    private void WriteOwnLine()
    {
        WriteInWindow(OwnIndent);
        if (chatinfo.targetMsgType == TargetMessageType.PRIVATE)
        {
            // If the message names no receiver, the player's own name is written in that place.
            var receiver =
                new ChatHyperLinkData(LinkType.PLAYER_TYPE, chatinfo.targetPlayerIds.FirstOrDefault(chatinfo.senderID));
            setText("To ", Color.White, isBold: true);
            setText(chatinfo.targetPlayerNames.FirstOrDefault(chatinfo.playerName), Color.White, isBold: true, receiver);
            setText(Colon, Color.White, isBold: true);
        }
        else
        {
            setText(chatinfo.playerName + Colon, Color.White, isBold: true);
        }

        setText(chatinfo.content, Color.White);
    }

    private void WriteSpeech(Color contentColor)
    {
        setText(chatinfo.playerName, textColor, isBold: true, new(LinkType.PLAYER_TYPE, chatinfo.senderID));
        setText(Colon, Color.White, isBold: true);
        setText(chatinfo.content, contentColor);
    }

    private void WriteRemark(string text)
    {
        WriteInWindow(EMPTY_SPACE);
        setText(text, textColor, isBold: true);
    }

    // Writes a sign or an indentation, for which the mini chat has no room.
    private void WriteInWindow(string text)
    {
        if (!_isMiniChat) setText(text, Color.White);
    }
}
