namespace Yorunami.Server;

/// <summary>Writes chat lines for clients. The speaker's name and picture come from their card, never from a request.</summary>
internal static class ChatForms
{
    private const int MessagePush = 4, NotificationPush = 5, OfficialLoginPush = 11;
    private const int GuildLinePush = GainNotice.LineType, GuildGainPush = GainNotice.NoticeType;

    private const int NoticeInOfficialList = 1, LineInOfficialList = 2;

    // By this the client chooses the tab on which it shows a line.
    private enum Target
    {
        System = 1,
        Room = 2,
        Guild = 3,
        Private = 4,
        Gain = 6,
        Official = 7,
        OfficialLogin = 11,
    }

    public static Push InRoom(ChatLine line)
    {
        if (line.Gain is not { } gain)
            return new(ConnectionKind.Chat, MessagePush, line.Text) { Fields = Sender(line.Speaker, Target.Room) };

        // In a room, an announcement has no text. The two ids tell what it is about.
        var fields = Sender(line.Speaker, Target.Gain).With("unitId", gain.UnitId).With("discId", gain.DiscId);
        return new(ConnectionKind.Chat, NotificationPush, "") { Fields = fields };
    }

    // Unlike all other lines, those of a guild go over the main connection, on which clients also send them.
    public static Push InGuild(ChatLine line) =>
        new(ConnectionKind.Main, line.Gain is null ? GuildLinePush : GuildGainPush, line.Text)
        {
            Fields = Sender(line.Speaker).With("societyId", line.Channel.Id),
        };

    public static Push Private(Card speaker, Card listener, string text, int id) =>
        new(ConnectionKind.Chat, MessagePush, text) { Fields = Addressed(speaker, listener).With("id", id) };

    public static Push OfficialLogin(Card speaker, string text) =>
        new(ConnectionKind.Chat, OfficialLoginPush, text) { Fields = Sender(speaker, Target.OfficialLogin) };

    /// <summary>Tells a person why their line has not been passed on. It appears where the line would have appeared.</summary>
    /// <param name="listener">The name of the player for whom a private line was, or null.</param>
    public static Push Unsaid(string reason, ChatChannel channel, string text, string? listener)
    {
        var isForGuild = channel.Kind == ChannelKind.Guild;
        var connection = isForGuild ? ConnectionKind.Main : ConnectionKind.Chat;
        var type = isForGuild ? GuildLinePush : NotificationPush;
        return new(connection, type, reason)
        {
            Fields = new()
            {
                // Every tab shows the system's lines. "unsaid" tells the client where to put the text back as a draft. The client
                // reads its "societyId" only for a guild.
                ["target"] = (int)Target.System,
                ["unsaid"] = new JsonObject
                {
                    ["target"] = (int)TargetOf(channel.Kind), ["societyId"] = channel.Id, ["content"] = text,
                    ["receiveNameList"] = new JsonArray(listener),
                },
            },
        };
    }

    public static JsonObject OfHistory(Card speaker, Card listener, PrivateLine line) =>
        Addressed(speaker, listener).With("content", line.Text).With("createdTime", line.Time)
            .With("id", line.Id).With("isRead", line.IsRead ? 1 : 0);

    public static JsonObject Notice(string text) => new() { ["type"] = NoticeInOfficialList, ["content"] = text };

    public static JsonObject OfficialLine(Card speaker, string text) =>
        Sender(speaker, Target.Official).With("type", LineInOfficialList).With("content", text);

    // With "isAnswerable", the listener may answer without being a friend of the speaker.
    private static JsonObject Addressed(Card speaker, Card listener) => Sender(speaker, Target.Private)
        .With("receiveNameList", new JsonArray(listener.Name)).With("receiveIdsList", new JsonArray(listener.Id))
        .With("isAnswerable", speaker.IsTownsperson ? 1 : 0);

    private static Target TargetOf(ChannelKind kind) => kind switch
    {
        ChannelKind.Room => Target.Room,
        ChannelKind.Guild => Target.Guild,
        _ => Target.Private,
    };

    private static JsonObject Sender(Card speaker, Target target) => Sender(speaker).With("target", (int)target);

    private static JsonObject Sender(Card speaker) => new()
    {
        ["senderId"] = speaker.Id,
        ["senderName"] = speaker.Name,
        ["senderGender"] = speaker.Gender,
        ["senderSnsIconUrl"] = speaker.IconUrl,
    };
}
