using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Asks for the lobby's players. A list that the reply lacks stays as it is.</summary>
public sealed class PVPFindFriendListApi : ServiceAPI
{
    public const int NoTable = -1;

    /// <param name="type">One of <see cref="LobbyTable"/>, or <see cref="NoTable"/>.</param>
    public void Request(int type) => Launch(
        ApiPaths.PVP_FIND_FRIEND_LIST,
        Me,
        ("list", type == NoTable ? null : type),
        ("players", Cookies.GetInstance().GetUserLocalCacheByName("pvpFightRecord")));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var (reply, lobby) = (responseModel.API_INFO, PVPUIManager.GetInstance());
        lobby.PVPFriendDataList = PlayersOf(reply, "pvpFriends") ?? lobby.PVPFriendDataList;
        lobby.PVPGuildMemberDataList = PlayersOf(reply, "pvpSociatyMember") ?? lobby.PVPGuildMemberDataList;
        lobby.PVPOtherPlayerDataList = PlayersOf(reply, "pvpSpecial") ?? lobby.PVPOtherPlayerDataList;
    }

    // Equals keep their order, so that no tile moves from one refresh to the next.
    private static List<PVPUserData>? PlayersOf(JsonObject reply, string key) => reply.ContainsKey(key)
        ? [.. (reply.Array(key) ?? []).Select(ReplyReading.RequiredObject).Select(PVPUserData.Of)
            .Order(Comparer<PVPUserData>.Create(PVPUIManager.OnSortEvent))]
        : null;
}
