namespace Yorunami.Client;

/// <summary>
/// What has happened to the player's membership. Home and the guild's screens tell it by themselves; elsewhere a guild button
/// does, and only then opens the guild.
/// </summary>
public static class GuildNews
{
    public static bool MayJoin => PlayerData.IsOpen(PlayerData.IsOpenType.isOpenJoinGuild, "");

    /// <summary>What the guild's badges say: that there is news, or how many wait for the master's answer.</summary>
    public static string Badge
    {
        get
        {
            var applicants = GuildManager.instance.applyingGuildMemberList.Count;
            return NewIconManager.GetInstance().GuildIsnew ? MenuList.Mark : applicants > 0 ? $"{applicants}" : "";
        }
    }

    private static DataManage Store => DataManage.GetInstance();

    /// <param name="screen">Carries the request.</param>
    public static void Enter(Component screen)
    {
        if (PlayerData.IsOpen(PlayerData.IsOpenType.isOpenJoinGuild, LanguageManager.Get("guideName")))
            screen.Ask<SearchDynamicMessageApi>(request => request.SearchMessage(isAwaited: true)).Then(AfterSearch);
        UiSound.Tap();
    }

    /// <summary>Nothing else may greet or guide the player there.</summary>
    public static void TellAt(GameView screen)
    {
        if (Store.guildMessageList.Count > 0 && GameUtilTool.IsViewTop(screen.Owner) && TutorialViewController.Inst.curLogic is null)
            ShowGuildMessagePopup();
    }

    /// <summary>Shows the news one after the other, and puts the badge out after the last.</summary>
    public static void ShowGuildMessagePopup()
    {
        if (Store.guildMessageList is not [var news, ..])
        {
            NewIconManager.GetInstance().GuildIsnew = false;
            return;
        }

        Log.Warning("公会动态:" + news.messageType);
        Store.guildMessageList.RemoveAt(0);
        Store.lastToldGuildNews = news.id;
        if (news.IsExpulsion) DataManage.Player.societyId = 0;
        if (news.IsEnd && news.societyId == GuildManager.instance.EndTold)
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
        if (Store.sendDeleteMsg) SceneConstant.UIContainer.Ask<DeleteDynamicMessageApi>(request => request.DeleteMessage());
        Store.sendDeleteMsg = false;
        ShowGuildMessagePopup();
    }

    private static string TextOf(GuildMessage news) => news.messageType switch
    {
        1 => LanguageManager.Get("jiarugonghuibeijieshou"),
        2 => LanguageManager.Get("gonghuizhengzaijieshan"),
        3 => LanguageManager.Get("gonghuiyijingjieshan"),
        4 => LanguageManager.Get("beiweirenweigonghuizhang"),
        5 => LanguageManager.Get("niyijingbeigonghuitichu"),
        6 => LanguageManager.Get("gonghuizhangjujuenidejiaru"),
        _ => "",
    };
}
