namespace Yorunami.Client;

/// <summary>What the chat needs outside its views: the block list, the shared mini chat, and the announcements.</summary>
public sealed class ChatManager : AbsSingleBase<ChatManager>
{
    /// <summary>From these on, a unit or a disc that the player gets is announced.</summary>
    public const int UNIT_SHOW_STAR_LEVEL = ChatLimits.AnnouncedStars, DISC_SHOW_RARITY = ChatLimits.AnnouncedStars;

    public static bool isChatPanelOpened => ChatControl.instance is not null;

    /// <summary>The game goes on without its chat: what it sends unasked must not end in a network error.</summary>
    public static bool IsReachable =>
        RemoteManager.ChatRemoter is { IsAvailable: true } && SceneConstant.networkController != null
        && DataManage.GetInstance().playerData is not null;

    /// <summary>None once the screen that it sat in is gone.</summary>
    public MiniChat? miniChat { get => field == null ? null : field; private set; }

    // Each name with a ";" before it, and one more at the end.
    private static string BlockList => Cookies.GetInstance().IsNewUser() ? ";" : Cookies.GetInstance().GetShieldNamesStr() + ";";

    public static bool isNameShelded(string name) =>
        name != "" && BlockList.Contains($";{EntryOf(name)};", StringComparison.Ordinal);

    public static void addSheldName(string name) => Cookies.GetInstance().SaveShieldName(BlockList + EntryOf(name));

    public static void removeSheldName(string name)
    {
        while (isNameShelded(name)) Cookies.GetInstance().SaveShieldName(BlockList.Replace($";{EntryOf(name)};", ";")[..^1]);
    }

    /// <summary>Announces a unit that the player has got, if it has the stars for it.</summary>
    public static void AnnounceUnit(int unitId, int stars)
    {
        if (stars >= UNIT_SHOW_STAR_LEVEL) sendSystemMessage(unitId, -1, "");
    }

    /// <summary>Announces a unit or a disc in the room and in the guild, by master id; the other id is -1.</summary>
    public static void sendSystemMessage(int unitId, int discId, string content)
    {
        if (IsReachable)
        {
            SceneConstant.networkController.Ask<ChatSendSystemMessages>(
                request => request.Request(unitId, discId, content));
        }

        sendSocietyNotice(unitId, discId);
    }

    public static void sendSocietyNotice(int unitId, int discId)
    {
        if (DataManage.GetInstance().playerData is { societyId: > 0 })
            sendGuildMessage(new GuildNotice(unitId, discId).ToString(), GuildNotice.NoticeType);
    }

    public static void sendGuildMessage(string text, int type) =>
        SceneConstant.networkController.Ask<ChatGuildApi>(request => request.Request(text, type));

    /// <summary>Whether the text has exactly the form "unitID:5,discID:-1".</summary>
    public static bool IsSocietyNotice(string content) => GuildNotice.Read(content) is not null;

    public static int getUnitIDInSocietyNotice(string content) => GuildNotice.Read(content)?.UnitId ?? GuildNotice.None;

    public static int getDiscIDInSocietyNotice(string content) => GuildNotice.Read(content)?.DiscId ?? GuildNotice.None;

    /// <summary>A line that only this player sees, if the chat window is open.</summary>
    public static void addLocalLine(string textKey) =>
        ChatControl.instance?.chatDisplay.addSystemMsgTxt(LanguageManager.Get(textKey));

    /// <summary>
    /// Stretches the shared mini chat over a place. Whenever that place is on screen and the mini chat is not, it comes back.
    /// To hide it, hide the place.
    /// </summary>
    /// <param name="show">Counts only when the mini chat has to be made.</param>
    public MiniChat ShoworHideMiniChat(SceneObject parent, bool show)
    {
        parent.GetOrAdd<MiniChatPlace>();
        if (miniChat is { } shared) shared.MoveTo(parent);
        else (miniChat = MiniChat.Renew(null, parent)).Owner.SetActive(show);
        return miniChat;
    }

    // A name may hold the list's separator.
    private static string EntryOf(string name) => name.Replace(';', '；');
}
