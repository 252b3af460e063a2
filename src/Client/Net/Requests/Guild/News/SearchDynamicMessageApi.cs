using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Fetches what has happened to the player's guild membership.</summary>
public sealed class SearchDynamicMessageApi : ServiceAPI
{
    public void SearchMessage(bool showsWaitPanel)
    {
        Log.LogInfo("SearchDynamicMessageApi");
        checkNewDay = false;
        needLoadingView = showsWaitPanel;
        Launch(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE, Me);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Array("societyDynamicMsgList") is not { } list) return;
        var untold = 0;
        foreach (var entry in list.OfType<JsonObject>())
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
        NewIconManager.GetInstance().GuildIsnew = true;

        // As soon as the player has read the first of the news, the server is asked to delete all of them. The client has a copy.
        DataManage.GetInstance().sendDeleteMsg = true;
    }

    private static void Keep(GuildMessage news)
    {
        var kept = DataManage.GetInstance().guildMessageList;

        // News that the player hasn't read yet come again with every reply.
        kept.RemoveAll(old => old.id == news.id && old.messageType == news.messageType);

        // Only the latest news of being taken in or expelled is still true.
        if (IsInOrOut(news)) kept.RemoveAll(IsInOrOut);

        kept.Add(news);
        if (news.IsRefusal) GuildManager.instance.OnRefused(news.societyId);
    }

    private static bool IsInOrOut(GuildMessage news) => news.messageType == GuildMessage.Accepted || news.IsExpulsion;
}
