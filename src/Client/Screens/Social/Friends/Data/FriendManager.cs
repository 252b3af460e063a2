using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class FriendManager
{
    /// <summary>The most friends that a player can have, the same as <see cref="SystemInfoData.maxFriendNum"/>.</summary>
    public const int MAX_FRIEND_NUMBER = 50;

    private static readonly PerHost<FriendManager> Kept = new(() => new FriendManager());

    // True until the first list of friends or of applications has come. What is in it doesn't count as new.
    private bool isFirstListData = true, firstReceivedApplyData = true;

    private int ownerId;

    private FriendManager()
    {
    }

    public static FriendManager Instance => Kept.Value;

    public FriendData friendData { get; private set; } = new();

    /// <summary>The automatic replies of official accounts in the chat, by the ids of the accounts.</summary>
    public JsonObject? artistAutoreplyMessage { get; set; }

    /// <summary>How many friends the player has gained since they last looked at the list.</summary>
    public int newFriendCont { get; set; }

    public List<FriendInfo> friendInfoList_myFriend
    {
        get => friendData.friendInfoList_myFriend;
        set
        {
            var gained = value.Count - friendInfoList_myFriend.Count;

            // Only the numbers of friends are compared. If there are fewer than before, none of them counts as new.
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

    /// <summary>Empties the lists if they belong to another player, as after a change of account.</summary>
    public void SetOwner(int playerId)
    {
        if (ownerId != 0 && ownerId != playerId)
        {
            friendData = new();
            artistAutoreplyMessage = null;
            newFriendCont = 0;
            isFirstListData = true;
            firstReceivedApplyData = true;
        }

        ownerId = playerId;
    }

    /// <summary>The automatic reply of an official account, or an empty text.</summary>
    public string AutoReplyOf(int accountId) => artistAutoreplyMessage?.Text($"{accountId}", "") ?? "";

    public FriendInfo? getFriendByName(string name) => friendInfoList_myFriend.Find(friend => friend.friendName == name);

    public FriendInfo? getFriendById(int playerId) => friendInfoList_myFriend.Find(friend => friend.playerID == playerId);

    /// <summary>Whether the player has asked this person to be friends, and has no answer yet.</summary>
    public bool IsAskedByPlayer(int playerId) => friendInfoList_MyApply.Exists(asked => asked.playerID == playerId);

    /// <summary>Whether this person has asked the player to be friends, and has no answer yet.</summary>
    public bool HasAskedPlayer(int playerId) => friendInfoList_ReceivedApply.Exists(applicant => applicant.playerID == playerId);

    /// <summary>Puts the friend with the latest login first.</summary>
    public static int sortByLoginTime(FriendInfo A, FriendInfo B) => B.lastTime.CompareTo(A.lastTime);

    /// <summary>Returns a time of the server's clock as a date. Despite the name, it takes <b>milliseconds</b>.</summary>
    public static DateTime GetDateTimeBySeconds(double milliseconds) =>
        DateTimeExtension.STD_TIME.AddTicks(checked((long)Math.Round(milliseconds * TimeSpan.TicksPerMillisecond)));

    /// <summary>A text that tells how long ago a time was, in the largest fitting unit.</summary>
    /// <param name="seconds">The time in seconds of the server's clock.</param>
    public static string GetTimeFromLastLoginToNow(double seconds)
    {
        double elapsed = GlobalManager.GetInstance().NowTotalSeconds - seconds;
        if (elapsed < 60) return LanguageManager.Get("ganggang");

        var (length, unit) = elapsed switch
        {
            < 3600 => (60, "fen"),
            < 86400 => (3600, "xiaoshi"),
            _ => (86400, "ri"),
        };
        double count = Math.Round(elapsed / length, MidpointRounding.AwayFromZero);
        return count + LanguageManager.Get(unit) + LanguageManager.Get("qian");
    }
}
