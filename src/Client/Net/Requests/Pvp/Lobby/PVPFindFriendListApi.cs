using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Fetches the players whom the PVP lobby lists. Lists that the reply doesn't have stay as they are.</summary>
public sealed class PVPFindFriendListApi : ServiceAPI
{
    public const int AllLists = -1;

    /// <summary>
    /// The list of <see cref="LobbyList.Others"/> also has players from earlier matches. The server doesn't remember whom the
    /// player has met, so the request names these players.
    /// </summary>
    /// <param name="type">The list to ask for: one of <see cref="LobbyList"/>, or <see cref="AllLists"/>.</param>
    public void Request(int type) => Launch(
        ApiPaths.PVP_FIND_FRIEND_LIST,
        Me,
        ("list", type == AllLists ? null : type),
        ("players", Cookies.GetInstance().GetUserLocalCacheByName("pvpFightRecord")));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var reply = responseModel.API_INFO;
        var lobby = PVPUIManager.GetInstance();
        lobby.PVPFriendDataList = PlayersOf(reply, "pvpFriends") ?? lobby.PVPFriendDataList;
        lobby.PVPGuildMemberDataList = PlayersOf(reply, "pvpSociatyMember") ?? lobby.PVPGuildMemberDataList;
        lobby.PVPOtherPlayerDataList = PlayersOf(reply, "pvpSpecial") ?? lobby.PVPOtherPlayerDataList;
    }

    private static List<PVPUserData>? PlayersOf(JsonObject reply, string key)
    {
        if (!reply.ContainsKey(key)) return null;
        var players = (reply.Array(key) ?? []).Select(ReplyReading.RequiredObject).Select(PVPUserData.Of);

        // Players who are equal for this comparison stay in the server's order. So they don't change places when the list is
        // fetched again.
        return [.. players.Order(Comparer<PVPUserData>.Create(PVPUIManager.OnSortEvent))];
    }
}
