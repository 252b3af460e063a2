namespace Yorunami.Client;

// The requests live on the friend screen's root: without that screen, nothing is sent.
public sealed partial class FriendManager
{
    private const string ScreenName = "FriendPanel";

    public void Send_ApplyFriend(int playerId) => OnScreen<FriendApplyApi>()?.Request(playerId);

    public void Send_AgreeApply(int playerId) => OnScreen<FriendAgreeFriendApi>()?.Request(playerId);

    public void Send_RefuseApply(int playerId) => OnScreen<FriendRefuseFriendApi>()?.Request(playerId);

    /// <summary>Withdraws the player's own application.</summary>
    public void Send_DeleteMyAllpy(int playerId) => OnScreen<FriendDeleteMyApplyApi>()?.Request(playerId);

    /// <param name="callback">Runs once the server has done it.</param>
    public void Send_DeleteFriend(int playerId, Action? callback) =>
        OnScreen<FriendDeleteFriendApi>()?.Request(playerId, callback);

    public void Send_Praise(int playerId) => Like<FriendPraiseFriendApi>(request => request.Request(playerId));

    public void Send_PraiseAll() => Like<FriendPraiseAllApi>(request => request.Request());

    public void Send_RequestFriendList() => OnScreen<FriendListApi>()?.Request();

    public void Send_RequestFriendListApplyListReceiveApplyList() => Send_RequestFriendList();

    /// <param name="isRefresh">Asks for others than those found last.</param>
    public void Send_SearchFriend(string searchStr, bool isRefresh) => OnScreen<FriendSearchedLIstApi>()
        ?.Request(searchStr, isRefresh ? IdsOf(friendInfoList_Searched) : "", IdsOf(friendInfoList_Recommend));

    private static T? OnScreen<T>() where T : FriendRequest, new() => SceneObject.FindActive(ScreenName)?.RequestOf<T>();

    private static string IdsOf(List<FriendInfo> players) => string.Join(',', players.Select(player => player.playerID));

    private static void Like<T>(Action<T> send) where T : FriendRequest, new()
    {
        if (OnScreen<T>() is not { } request) return;
        send(request);
        SoundControll.GetInstance().CreateSound("_17_Like");
    }
}
