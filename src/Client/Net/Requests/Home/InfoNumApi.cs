namespace Yorunami.Client;

/// <summary>Asks which notices there are, and counts those that this player has not been told of.</summary>
public sealed class InfoNumApi : ServiceAPI
{
    // The reply's list, the cached list of the last reply, and the preference with the count.
    private const string Key = "webViewIds";

    public static int UnreadNotices => Preferences.GetInt(Key);

    /// <summary>All of them, whoever has opened them.</summary>
    public static void MarkRead() => Count(0);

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
        Count(UnreadNotices + current.Split(',', StringSplitOptions.RemoveEmptyEntries).Except(known.Split(',')).Count());
    }

    private static void Count(int unread)
    {
        Preferences.SetInt(Key, unread);
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_INFO_NUM_EVENT);
    }
}
