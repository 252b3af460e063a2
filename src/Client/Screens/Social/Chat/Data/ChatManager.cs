namespace Yorunami.Client;

/// <summary>The parts of the chat outside its window.</summary>
public sealed class ChatManager : AbsSingleBase<ChatManager>
{
    /// <summary>How many stars a unit or a disc needs at least, to be announced to others when the player gets it.</summary>
    public const int UNIT_SHOW_STAR_LEVEL = ChatLimits.AnnouncedStars, DISC_SHOW_RARITY = ChatLimits.AnnouncedStars;

    public static bool isChatPanelOpened => ChatControl.instance != null;

    /// <summary>
    /// Whether the chat server can be reached. The game also runs without the chat, and so it checks this before it sends
    /// something there by itself. A failed request would show the player a network error.
    /// </summary>
    public static bool IsReachable =>
        RemoteManager.ChatRemoter is { IsAvailable: true } && SceneConstant.networkController != null
        && DataManage.GetInstance().playerData is not null;

    /// <summary>The mini chat that the screens share, or null if it was destroyed with its screen.</summary>
    public MiniChat? miniChat
    {
        // A destroyed object equals null, but "?." and "is null" would still take it for one that exists.
        get => field == null ? null : field;
        private set;
    }

    // The names of the blocked players, as in ";Ann;Bob;". They are stored without the last ";". A new user has blocked nobody.
    private static string BlockList => Cookies.GetInstance().IsNewUser() ? ";" : Cookies.GetInstance().GetShieldNamesStr() + ";";

    public static bool isNameShelded(string name) =>
        name != "" && BlockList.Contains($";{EntryOf(name)};", StringComparison.Ordinal);

    public static void addSheldName(string name) => Cookies.GetInstance().SaveShieldName(BlockList + EntryOf(name));

    public static void removeSheldName(string name)
    {
        if (!isNameShelded(name)) return;
        var entries = Cookies.GetInstance().GetShieldNamesStr().Split(';');
        Cookies.GetInstance().SaveShieldName(string.Join(';', entries.Where(entry => entry != EntryOf(name))));
    }

    public static void AnnounceUnit(int unitId, int stars)
    {
        if (stars >= UNIT_SHOW_STAR_LEVEL) sendSystemMessage(unitId, discId: -1, content: "");
    }

    /// <summary>Tells the public room and the guild that the player has got a unit or a disc.</summary>
    /// <param name="unitId">The master id of the unit, or -1 for a disc.</param>
    /// <param name="discId">The master id of the disc, or -1 for a unit.</param>
    /// <param name="content">A text to send along. The game sends none, since each client writes the text by the ids.</param>
    public static void sendSystemMessage(int unitId, int discId, string content)
    {
        if (IsReachable)
        {
            SceneConstant.networkController.Ask<ChatSendSystemMessages>(
                request => request.Request(unitId, discId, content));
        }

        // Messages to the guild don't go through the chat server, so it needn't be reachable for this one.
        sendSocietyNotice(unitId, discId);
    }

    public static void sendSocietyNotice(int unitId, int discId)
    {
        if (DataManage.GetInstance().playerData is { societyId: > 0 })
            sendGuildMessage(new GainNotice(unitId, discId).ToString(), GainNotice.NoticeType);
    }

    public static void sendGuildMessage(string text, int type) =>
        SceneConstant.networkController.Ask<ChatGuildApi>(request => request.Request(text, type));

    /// <summary>Whether the text has exactly the form "unitID:5,discID:-1".</summary>
    public static bool IsSocietyNotice(string content) => GainNotice.Read(content) is not null;

    public static int getUnitIDInSocietyNotice(string content) => GainNotice.Read(content)?.UnitId ?? GainNotice.None;

    public static int getDiscIDInSocietyNotice(string content) => GainNotice.Read(content)?.DiscId ?? GainNotice.None;

    /// <summary>Shows a line in the chat window that only this player sees. Nothing happens if the window isn't open.</summary>
    public static void addLocalLine(string textKey) =>
        EngineEventManager.Post(EngineEventType.CHAT_LOCAL_LINE, LanguageManager.Get(textKey));

    /// <summary>
    /// Moves the shared mini chat to a place on a screen, which it fills. From then on it comes back whenever the place is seen
    /// and no other screen has the mini chat. To hide it, hide the place.
    /// </summary>
    /// <param name="show">Whether a new mini chat is visible. If there is one already, this has no effect.</param>
    public MiniChat ShoworHideMiniChat(SceneObject parent, bool show)
    {
        parent.GetOrAdd<MiniChatPlace>();
        if (miniChat is not null)
        {
            miniChat.MoveTo(parent);
            return miniChat;
        }

        miniChat = MiniChat.CreateIn(parent);
        miniChat.Owner.SetActive(show);
        return miniChat;
    }

    // A ";" in the name would look like the end of it.
    private static string EntryOf(string name) => name.Replace(';', '；');
}
