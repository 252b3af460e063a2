namespace Yorunami.Client;

/// <summary>Fetches what has happened to the player's guild membership.</summary>
public sealed class SearchDynamicMessageApi : ServiceAPI
{
    private const string ListKey = "societyDynamicMsgList";

    /// <param name="isAwaited">Otherwise no wait panel shows.</param>
    public void SearchMessage(bool isAwaited)
    {
        Log.LogInfo("SearchDynamicMessageApi");
        (checkNewDay, needLoadingView) = (false, isAwaited);
        Launch(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE, Me);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Array(ListKey) is not { } list) return;
        var untold = 0;
        foreach (var entry in responseModel.API_INFO.Objects(ListKey))
        {
            var news = new GuildMessage();
            news.Decode(entry);
            if (news.id <= DataManage.GetInstance().lastToldGuildNews) continue;
            Keep(news);
            untold++;
        }

        if (untold > 0) Announce(untold);
        EngineEventManager.Post(EngineEventType.GUILD_SEARCH_DYNAMIC_MESSAGE_CALLBACK, list);
    }

    private static void Announce(int count)
    {
        Log.Warning("公会动态数:" + count);
        NewIconManager.GetInstance().GuildIsnew = DataManage.GetInstance().sendDeleteMsg = true;
    }

    // The server repeats its news until they are deleted. Of being let in and being expelled only the latest is true.
    private static void Keep(GuildMessage news)
    {
        var kept = DataManage.GetInstance().guildMessageList;
        kept.RemoveAll(old => (old.id, old.messageType) == (news.id, news.messageType) || (IsInOrOut(old) && IsInOrOut(news)));
        kept.Add(news);
        if (news.IsRefusal) GuildManager.instance.OnRefused(news.societyId);
    }

    private static bool IsInOrOut(GuildMessage news) => news.messageType is 1 or 5;
}
