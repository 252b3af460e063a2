using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Searches for players by name, and fetches players whom the server recommends as friends.</summary>
public sealed class FriendSearchedLIstApi : FriendRequest
{
    /// <param name="lastSearchPlayerIds">The ids of the players who were found before, joined by commas.</param>
    /// <param name="lastRecommendPlayerIds">The ids of the players who were recommended before, joined by commas.</param>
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
        var answer = responseModel.API_INFO;
        var friends = FriendManager.Instance;
        if (answer.TryGetPropertyValue("recommendPlayers", out var recommended))
        {
            var list = recommended as JsonArray ?? throw new FormatException("recommendPlayers is no list");
            friends.friendInfoList_Recommend = FriendInfo.DecodeList(list);
        }

        if (answer.TryGetPropertyValue("searchPlayers", out var found))
            friends.friendInfoList_Searched = FriendInfo.DecodeList(found as JsonArray ?? []);
    }
}
