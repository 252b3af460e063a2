namespace Yorunami.Client;

// The requests are sent in the name of the friend screen, and only while it is open.
public sealed partial class FriendManager
{
    private const string ScreenName = "FriendPanel";

    public void Send_ApplyFriend(int playerId) => Ask<FriendApplyApi>(request => request.Request(playerId));

    public void Send_AgreeApply(int playerId) => Ask<FriendAgreeFriendApi>(request => request.Request(playerId));

    public void Send_RefuseApply(int playerId) => Ask<FriendRefuseFriendApi>(request => request.Request(playerId));

    public void Send_DeleteMyAllpy(int playerId) => Ask<FriendDeleteMyApplyApi>(request => request.Request(playerId));

    public void Send_DeleteFriend(int playerId, Action? callback) =>
        Ask<FriendDeleteFriendApi>(request => request.Request(playerId))?.Then(() => callback?.Invoke());

    public void Send_Praise(int playerId) => Like<FriendPraiseFriendApi>(request => request.Request(playerId));

    public void Send_PraiseAll() => Like<FriendPraiseAllApi>(request => request.Request());

    public void Send_RequestFriendList() => Ask<FriendListApi>(request => request.Request());

    /// <summary>One request brings all three lists.</summary>
    public void Send_RequestFriendListApplyListReceiveApplyList() => Send_RequestFriendList();

    /// <summary>Searches for players by name or id. The reply also recommends some players, other ones each time.</summary>
    /// <param name="isRefresh">Whether the search should find other players than last time.</param>
    public void Send_SearchFriend(string searchStr, bool isRefresh)
    {
        var foundBefore = isRefresh ? IdsOf(friendInfoList_Searched) : "";
        var recommendedBefore = IdsOf(friendInfoList_Recommend);
        Ask<FriendSearchedLIstApi>(request => request.Request(searchStr, foundBefore, recommendedBefore));
    }

    private static T? Ask<T>(Action<T> fill) where T : FriendRequest, new() =>
        SceneObject.FindActive(ScreenName)?.Get<GameView>()?.Ask(fill);

    private static string IdsOf(List<FriendInfo> players) => string.Join(',', players.Select(player => player.playerID));

    private static void Like<T>(Action<T> fill) where T : FriendRequest, new()
    {
        var request = Ask(fill);
        if (request is not null) SoundControll.GetInstance().CreateSound("_17_Like");
    }
}
