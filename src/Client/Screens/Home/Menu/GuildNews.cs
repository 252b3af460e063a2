namespace Yorunami.Client;

/// <summary>
/// Tells the player what has happened to their membership in a guild, for example that they were accepted. On the home screen and
/// the guild's screens this happens by itself, and on others when the player presses the button to the guild.
/// </summary>
public static class GuildNews
{
    /// <summary>Unlike <see cref="CheckMayJoin"/>, this shows no message box.</summary>
    public static bool MayJoin => PlayerData.IsOpen(PlayerData.IsOpenType.isOpenJoinGuild, feature: "");

    /// <summary>
    /// The text of the badge on the guild's buttons. It marks news or, without any, says how many players want to join the guild.
    /// </summary>
    public static string Badge
    {
        get
        {
            if (NewIconManager.GetInstance().GuildIsnew) return MenuList.BadgeTextWithoutNumber;
            var applicants = GuildManager.instance.applyingGuildMemberList.Count;
            return applicants > 0 ? $"{applicants}" : "";
        }
    }

    private static DataManage Store => DataManage.GetInstance();

    /// <summary>
    /// Returns whether the player has come far enough to join a guild. If not, a message box tells them what is missing.
    /// </summary>
    public static bool CheckMayJoin()
    {
        // The key is misspelt: its text is the word "guild".
        var feature = LanguageManager.Get("guideName");
        return PlayerData.IsOpen(PlayerData.IsOpenType.isOpenJoinGuild, feature);
    }

    /// <summary>Called by the buttons to the guild. If there is news, this tells it, and otherwise it opens the guild.</summary>
    /// <param name="screen">The screen that asks the server for news. If it closes meanwhile, nothing follows.</param>
    public static void Enter(Component screen)
    {
        if (CheckMayJoin())
            screen.Ask<SearchDynamicMessageApi>(request => request.SearchMessage(showsWaitPanel: true)).Then(AfterSearch);
        UiSound.Tap();
    }

    public static void TellAt(GameView screen)
    {
        if (Store.guildMessageList.Count == 0) return;
        if (GameUtilTool.IsViewTop(screen.Owner) && TutorialViewController.Inst.curLogic is null) ShowGuildMessagePopup();
    }

    /// <summary>Shows all news, one message box after the other. After the last one, the badge's mark disappears.</summary>
    public static void ShowGuildMessagePopup()
    {
        if (Store.guildMessageList is not [var news, ..])
        {
            NewIconManager.GetInstance().GuildIsnew = false;
            return;
        }

        Log.Warning("公会动态:" + news.messageType);
        Store.guildMessageList.RemoveAt(0);

        // The server sends its news again until they are deleted. This id tells which have been read.
        Store.lastToldGuildNews = news.id;

        // The player's data may still name the guild that has expelled them.
        if (news.IsExpulsion) DataManage.Player.societyId = 0;

        // The guild's own screen has already told the player that the guild has ended.
        if (news.IsEnd && news.societyId == GuildManager.instance.EndedGuildId)
        {
            Acknowledge();
            return;
        }

        new MessageBoxData
        {
            type = MessageBoxType.SingleButton,
            msg = TextOf(news),
            enterLabel = "OK",
            enterCallBack = Acknowledge,
            cancelCallBack = Acknowledge,
        }.Show();
    }

    private static void AfterSearch()
    {
        if (NewIconManager.GetInstance().GuildIsnew) ShowGuildMessagePopup();
        else Entrances.Guild();
    }

    private static void Acknowledge()
    {
        // One request deletes all the news on the server, so it is sent only after the first box.
        if (Store.sendDeleteMsg) SceneConstant.UIContainer.Ask<DeleteDynamicMessageApi>(request => request.DeleteMessage());
        Store.sendDeleteMsg = false;
        ShowGuildMessagePopup();
    }

    private static string TextOf(GuildMessage news) => news.messageType switch
    {
        GuildMessage.Accepted => LanguageManager.Get("jiarugonghuibeijieshou"),
        GuildMessage.WillBeDisbanded => LanguageManager.Get("gonghuizhengzaijieshan"),
        GuildMessage.Disbanded => LanguageManager.Get("gonghuiyijingjieshan"),
        GuildMessage.MadeMaster => LanguageManager.Get("beiweirenweigonghuizhang"),
        GuildMessage.Expelled => LanguageManager.Get("niyijingbeigonghuitichu"),
        GuildMessage.Refused => LanguageManager.Get("gonghuizhangjujuenidejiaru"),
        _ => "",
    };
}
