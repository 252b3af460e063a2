namespace Yorunami.Client;

/// <summary>Fetches the ids of all notices, and counts those that are new to the player.</summary>
public sealed class InfoNumApi : ServiceAPI
{
    // This names three things: the list of ids in the reply, the list of the last reply in the cache, and the preference with the
    // number of unread notices.
    private const string Key = "webViewIds";

    public static int UnreadNotices => Preferences.GetInt(Key);

    public static void MarkRead() => SetUnread(0);

    public void Request()
    {
        needLoadingView = false;
        Launch(ApiPaths.MYPAGE_INFO_MSG);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var known = Cookies.GetInstance().GetUserLocalCacheByName(Key);
        var current = responseModel.API_INFO.Text(Key, known);
        if (current == known) return;
        Cookies.GetInstance().WriteInData(Key, current);
        var newIds = current.Split(',', StringSplitOptions.RemoveEmptyEntries).Except(known.Split(','));
        SetUnread(UnreadNotices + newIds.Count());
    }

    private static void SetUnread(int unread)
    {
        Preferences.SetInt(Key, unread);
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_INFO_NUM_EVENT);
    }
}
