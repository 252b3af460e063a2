using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Looks for players by a text, and for others to recommend. The ids are those shown so far, joined by commas.</summary>
public sealed class FriendSearchedLIstApi : FriendRequest
{
    public void Request(string searchStr, string lastSearchPlayerIds, string lastRecommendPlayerIds)
    {
        needLoadingView = false;
        LaunchAsPlayer(
            ApiPaths.FRIEND_SEARCHED_LIST,
            ("name", searchStr),
            ("lastSearchPlayerIds", lastSearchPlayerIds),
            ("lastRecommendPlayerIds", lastRecommendPlayerIds));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var (answer, friends) = (responseModel.API_INFO, FriendManager.Instance);
        if (answer.TryGetPropertyValue("recommendPlayers", out var recommended))
        {
            friends.friendInfoList_Recommend =
                FriendInfo.DecodeList(recommended as JsonArray ?? throw new FormatException("recommendPlayers is no list"));
        }

        if (answer.TryGetPropertyValue("searchPlayers", out var found))
            friends.friendInfoList_Searched = FriendInfo.DecodeList(found as JsonArray ?? []);
    }
}
