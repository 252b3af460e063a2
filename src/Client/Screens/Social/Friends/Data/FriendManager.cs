using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The five lists of players that the friend screen shows. Replacing one announces it.</summary>
public sealed class FriendManager
{
    public const int MAX_FRIEND_NUMBER = 50;

    private bool isFirstListData = true;
    private bool firstReceivedApplyData = true;

    private FriendManager()
    {
    }

    public static FriendManager Instance { get; } = new();

    /// <summary>What official accounts answer in the chat, by their player ids.</summary>
    public JsonObject? artistAutoreplyMessage { get; set; }

    /// <summary>Friends gained since the player last looked.</summary>
    public int newFriendCont { get; set; }

    public List<FriendInfo> friendInfoList_myFriend
    {
        get;
        set
        {
            if (!isFirstListData)
                newFriendCont = value.Count < field.Count ? 0 : newFriendCont + value.Count - field.Count;
            isFirstListData = false;
            Log.Warning($"newFriendCont:{newFriendCont}");
            Replace(ref field, value, EngineEventType.FRIEND_LIST_UPDATE);
        }
    } = [];

    public List<FriendInfo> friendInfoList_ReceivedApply
    {
        get;
        set
        {
            if (!firstReceivedApplyData && value.Count > field.Count)
                SoundControll.GetInstance().CreateSound("_18_Friend");
            firstReceivedApplyData = false;
            Replace(ref field, value, EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE);
        }
    } = [];

    public List<FriendInfo> friendInfoList_MyApply
    {
        get;
        set => Replace(ref field, value, EngineEventType.FRIEND_MY_APPLY_LIST_UPDATE);
    } = [];

    public List<FriendInfo> friendInfoList_Searched
    {
        get;
        set => Replace(ref field, value, EngineEventType.FRIEND_SEARCHED_LIST_UPDATE);
    } = [];

    public List<FriendInfo> friendInfoList_Recommend
    {
        get;
        set => Replace(ref field, value, EngineEventType.FRIEND_RECOMMEND_LIST_UPDATE);
    } = [];

    public FriendInfo? getFriendByName(string name) => friendInfoList_myFriend.Find(friend => friend.friendName == name);

    public FriendInfo? getFriendById(int playerId) => friendInfoList_myFriend.Find(friend => friend.playerID == playerId);

    /// <summary>The latest login first.</summary>
    public static int sortByLoginTime(FriendInfo A, FriendInfo B) => B.lastTime.CompareTo(A.lastTime);

    /// <summary>The server's date and time for a count of <b>milliseconds</b>.</summary>
    public static DateTime GetDateTimeBySeconds(double milliseconds) =>
        DateTimeExtension.STD_TIME.AddTicks(checked((long)Math.Round(milliseconds * TimeSpan.TicksPerMillisecond)));

    /// <summary>How long ago a server time in seconds was, in its largest unit.</summary>
    public static string GetTimeFromLastLoginToNow(double seconds)
    {
        double elapsed = GlobalManager.GetInstance().NowTotalSeconds - seconds;
        if (elapsed < 60)
            return LanguageManager.Get("ganggang");
        var (length, unit) = elapsed < 3600 ? (60, "fen") : elapsed < 86400 ? (3600, "xiaoshi") : (86400, "ri");
        double count = Math.Round(elapsed / length, MidpointRounding.AwayFromZero);
        return count + LanguageManager.Get(unit) + LanguageManager.Get("qian");
    }

    private static void Replace(ref List<FriendInfo> list, List<FriendInfo> value, string announcement)
    {
        list = value;
        EngineEventManager.Post(announcement);
    }
}
