namespace Yorunami.Client;

public static class ChatType
{
    /// <summary>Old names of the tabs, which nothing uses.</summary>
    public const string CHAT_SYSTEM = "chatSystem", CHAT_ALL = "chatAll", CHAT_SOCIETY = "chatSociety";
    public const string CHAT_PRIVATE = "chatPrivate";

    /// <summary>The <see cref="StampInfo.tips"/> of stamps that players can't send, such as <see cref="OwnSign"/>.</summary>
    public const string STAMP_SPECIAL_TIPS = "special";

    /// <summary>
    /// The signs of the small pictures that stand before the player's own messages, and before private messages of others.
    /// </summary>
    public const string OwnSign = "#mai", ReplySign = "#req";

    private const string Pictures = "Game/Chat/StampImages/";
    private const float ReadableBrightness = 0.4f, Paling = 0.55f;

    /// <summary>The values of <see cref="ChatItemInfo.chatType"/>. The game gives every message the first one.</summary>
    public enum chatJoinType
    {
        JOIN,
        LEAVE,
        CHANGE,
        REPORT,
        NOTIFICATION,
    }

    /// <summary>The tabs of the chat window, in their order.</summary>
    public enum ChannelType
    {
        OFFICIAL,
        ALL,
        SOCIETY,
        PRIVATE,
    }

    /// <summary>The kind of a message. It decides in which list the message is kept, and on which tabs it is shown.</summary>
    public enum TargetMessageType
    {
        // An official account has come online, or has written something.
        OFFICIAL_ARTIST_LOGINED,
        OFFICIAL_ARTIST,

        SYSTEM,

        // A player writes to the public room, to their guild, or to one person.
        ALL,
        SOCIETY,
        PRIVATE,

        // A message for both the public room and the guild. The server sends none.
        ALL_SOCIETY,

        // News for the public room, or for a guild, about a unit or disc that somebody has got.
        NOTICE,
        SOCIETY_NOTICE,

        // The words of the guild's master above the list. They aren't a message, but have a colour like one.
        SOCIETY_PUBLIC,

        // No message is of this kind.
        WARNING,

        // A line of the client, which only this player sees.
        LOCALSYSTEM,
    }

    // Only the word "special" has an effect. The other words just describe their stamps, so several can have the same one.
    public static IReadOnlyList<StampInfo> stampList { get; } = new List<StampInfo>
    {
        new(OwnSign, STAMP_SPECIAL_TIPS, Pictures + "myCommentIcon"),
        new(ReplySign, STAMP_SPECIAL_TIPS, Pictures + "ReBtn_chat"),
        new("#lau", "laugh", Pictures + "stamp01"),
        new("#ske", "skeleton", Pictures + "stamp02"),
        new("#oct", "octopus", Pictures + "stamp03"),
        new("#pla", "plaint", Pictures + "stamp04"),
        new("#kin", "king", Pictures + "stamp05"),
        new("#hap", "happy", Pictures + "stamp06"),
        new("#sse", "happy", Pictures + "stamp07"),
        new("#sei", "happy", Pictures + "stamp08"),
        new("#sni", "happy", Pictures + "stamp09"),
        new("#ste", "happy", Pictures + "stamp10"),
        new("#sel", "happy", Pictures + "stamp11"),
        new("#stw", "happy", Pictures + "stamp12"),
    };

    public static string getColorString(TargetMessageType type) => type switch
    {
        TargetMessageType.OFFICIAL_ARTIST_LOGINED => "#00ffff",
        TargetMessageType.SYSTEM => "#a60ebd",
        TargetMessageType.SOCIETY => "#FFFFFF",
        TargetMessageType.PRIVATE => "#fbf800",
        TargetMessageType.NOTICE or TargetMessageType.SOCIETY_NOTICE => "#04efe7",
        TargetMessageType.SOCIETY_PUBLIC => "#f400cf",
        TargetMessageType.WARNING or TargetMessageType.LOCALSYSTEM => "#ff0000",
        _ => "#ffffff",
    };

    public static Color getColorByTargetChannel(TargetMessageType type) => GameUtilTool.getColorBy16(getColorString(type));

    /// <summary>The colour for text on the dark glass of the chat. A dark colour is made paler, so that it can be read.</summary>
    public static Color OnGlass(Color color)
    {
        var brightness = 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;
        return brightness < ReadableBrightness ? Color.Lerp(color, Color.White, Paling) : color;
    }
}
