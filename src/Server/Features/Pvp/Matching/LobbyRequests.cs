namespace Yorunami.Server;

/// <summary>Serves the lobby's lists of players who could be partners, and the details of one of them.</summary>
internal sealed class LobbyRequests(
    Friendships friendships, Guilds guilds, Regulars regulars, Invitations invitations, Matches matches, PvpProfiles profiles,
    Presence presence, Sessions sessions, Cards cards, PlayerStore players, Town town, Updates updates) : Feature
{
    private const int LongestList = 50;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.PVP_FIND_FRIEND_LIST, List);
        routes.AddAboutAnother(ApiPaths.PVP_REQUEST_FRIEND_TEAM_MSG, ShowDetail);
    }

    // The client remembers these players. Its list has gaps, and may name somebody twice.
    private static IEnumerable<int> MetBefore(Call call)
    {
        var ids = call.Has("players") ? call.Text("players") : "";
        return ids.Split(',').Select(text => int.TryParse(text, out var id) ? id : 0).Where(id => id > 0);
    }

    private void List(Call call)
    {
        Unlocks.Require(call.Player, Unlock.Pvp);

        // The client's lobby tells players that they have lost a match by leaving it. So the next login doesn't have to.
        call.Player.Find<PvpRecord>()?.HasForfeited = false;

        int? requested = call.Has("list") ? call.Int("list", LobbyList.Friends, LobbyList.Others) : null;
        if (requested is null or LobbyList.Friends)
            call.Answer["pvpFriends"] = Tiles(call, friendships.FriendsOf(call.PlayerId));
        if (requested is null or LobbyList.GuildMates)
            call.Answer["pvpSociatyMember"] = Tiles(call, guilds.MemberIdsOf(guilds.GuildIdOf(call.PlayerId)));
        if (requested is null or LobbyList.Others)
            call.Answer["pvpSpecial"] = Tiles(call, PlayersInLobby().Concat(MetBefore(call)).Distinct().Take(LongestList));
        updates.Send(call.PlayerId, Camps.Section);
        matches.PrepareSeatsInAdvance();
        invitations.NoticeWaiting(call.Player);
    }

    private IEnumerable<int> PlayersInLobby() => sessions.PlayersOn(ConnectionKind.Main)
        .Where(id => presence.StatusOf(id) == Presence.InLobby)
        .Concat(regulars.FreeInLobby().Select(each => each.Id));

    private JsonArray Tiles(Call call, IEnumerable<int> ids)
    {
        // Players can have the official account as a friend, but it never fights.
        var officialAccount = town.Official?.Id;
        return ids.Where(id => id != call.PlayerId && id != officialAccount)
            .Select(cards.Find).OfType<Card>()
            .ToJsonArray(profiles.Tile);
    }

    private void ShowDetail(Call call)
    {
        var player = players.Get(call.Int("playerId"));
        call.Answer["playerPvpDetail"] = profiles.Detail(player);
        call.Answer["unitTeam"] = player.DefaultTeam(TeamKind.Pvp) is { } team ? Belongings.TeamRecord(player, team) : null;
    }
}
