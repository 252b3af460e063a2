using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Keeps the lists of friends, applications and search results. Replacing one announces it.</summary>
public sealed partial class FriendManager
{
    public const int MAX_FRIEND_NUMBER = 50;

    private static readonly PerHost<FriendManager> Kept = new(() => new FriendManager());

    private bool isFirstListData = true;
    private bool firstReceivedApplyData = true;
    private int ownerId;

    private FriendManager()
    {
    }

    public static FriendManager Instance => Kept.Value;

    public FriendData friendData { get; private set; } = new();

    /// <summary>What official accounts answer in the chat, by their player ids.</summary>
    public JsonObject? artistAutoreplyMessage { get; set; }

    /// <summary>Friends gained since the player last looked.</summary>
    public int newFriendCont { get; set; }

    public List<FriendInfo> friendInfoList_myFriend
    {
        get => friendData.friendInfoList_myFriend;
        set
        {
            var gained = value.Count - friendInfoList_myFriend.Count;
            if (!isFirstListData) newFriendCont = gained < 0 ? 0 : newFriendCont + gained;
            isFirstListData = false;
            friendData.friendInfoList_myFriend = value;
            Log.Warning($"newFriendCont:{newFriendCont}");
            EngineEventManager.Post(EngineEventType.FRIEND_LIST_UPDATE);
        }
    }

    public List<FriendInfo> friendInfoList_ReceivedApply
    {
        get => friendData.friendInfoList_ReceivedApply;
        set
        {
            if (!firstReceivedApplyData && value.Count > friendInfoList_ReceivedApply.Count)
                SoundControll.GetInstance().CreateSound("_18_Friend");
            firstReceivedApplyData = false;
            friendData.friendInfoList_ReceivedApply = value;
            EngineEventManager.Post(EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE);
        }
    }

    public List<FriendInfo> friendInfoList_MyApply
    {
        get => friendData.friendInfoList_MyApply;
        set
        {
            friendData.friendInfoList_MyApply = value;
            EngineEventManager.Post(EngineEventType.FRIEND_MY_APPLY_LIST_UPDATE);
        }
    }

    public List<FriendInfo> friendInfoList_Searched
    {
        get => friendData.friendInfoList_Searched;
        set
        {
            friendData.friendInfoList_Searched = value;
            EngineEventManager.Post(EngineEventType.FRIEND_SEARCHED_LIST_UPDATE);
        }
    }

    public List<FriendInfo> friendInfoList_Recommend
    {
        get => friendData.friendInfoList_Recommend;
        set
        {
            friendData.friendInfoList_Recommend = value;
            EngineEventManager.Post(EngineEventType.FRIEND_RECOMMEND_LIST_UPDATE);
        }
    }

    /// <summary>The manager outlives a restart, but another account must find nothing of the one before.</summary>
    public void BelongTo(int playerId)
    {
        if (ownerId != 0 && ownerId != playerId)
        {
            (friendData, artistAutoreplyMessage, newFriendCont) = (new(), null, 0);
            isFirstListData = firstReceivedApplyData = true;
        }

        ownerId = playerId;
    }

    public FriendInfo? getFriendByName(string name) => friendInfoList_myFriend.Find(friend => friend.friendName == name);

    public FriendInfo? getFriendById(int playerId) => friendInfoList_myFriend.Find(friend => friend.playerID == playerId);

    /// <summary>Whether that player has yet to answer.</summary>
    public bool IsAsked(int playerId) => friendInfoList_MyApply.Exists(asked => asked.playerID == playerId);

    /// <summary>Whether that player waits for an answer.</summary>
    public bool HasAsked(int playerId) => friendInfoList_ReceivedApply.Exists(applicant => applicant.playerID == playerId);

    /// <summary>The latest login first.</summary>
    public static int sortByLoginTime(FriendInfo A, FriendInfo B) => B.lastTime.CompareTo(A.lastTime);

    /// <summary>The server's date and time for a count of <b>milliseconds</b>.</summary>
    public static DateTime GetDateTimeBySeconds(double milliseconds) =>
        DateTimeExtension.STD_TIME.AddTicks(checked((long)Math.Round(milliseconds * TimeSpan.TicksPerMillisecond)));

    /// <summary>How long ago a server time in seconds was, in its largest unit.</summary>
    public static string GetTimeFromLastLoginToNow(double seconds)
    {
        double elapsed = GlobalManager.GetInstance().NowTotalSeconds - seconds;
        if (elapsed < 60) return LanguageManager.Get("ganggang");
        var (length, unit) = elapsed < 3600 ? (60, "fen") : elapsed < 86400 ? (3600, "xiaoshi") : (86400, "ri");
        double count = Math.Round(elapsed / length, MidpointRounding.AwayFromZero);
        return count + LanguageManager.Get(unit) + LanguageManager.Get("qian");
    }
}
