namespace Yorunami.Server;

internal sealed class FriendRequests(
    Friendships friendships, FriendApplications applications, Likes likes, PlayerSearch search, FriendJson friendJson,
    Town town, Talk talk, Updates updates) : Feature, IPresenceWatcher
{
    private const int LongestSearch = 40;

    private readonly HashSet<int> appliedSinceSearch = [];

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.FRIENDINFO, SendLists);
        routes.Add(ApiPaths.FRIEND_SEARCHED_LIST, Search);
        routes.Add(ApiPaths.FRIEND_APPLY, Apply);
        routes.Add(ApiPaths.FRIEND_DELETE_MY_APPLY, call => applications.Withdraw(call.PlayerId, call.Int("respondentId")));
        routes.Add(ApiPaths.FRIEND_AGREE_APPLY, call => applications.Accept(call.PlayerId, call.Int("applicantId")));
        routes.Add(ApiPaths.FRIEND_DELETE_RECEIVED_APPLY, call => applications.Refuse(call.PlayerId, call.Int("applicantId")));
        routes.Add(ApiPaths.FRIEND_DELETE_FRIEND, call => friendships.Remove(call.PlayerId, call.Int("friendId")));
        routes.Add(ApiPaths.FRIEND_PRAISE, call => likes.Like(call.Player, call.Int("friendId")));
        routes.Add(ApiPaths.FRIEND_PRAISE_ALL, LikeAll);
    }

    public override void AddSections(Sections sections)
    {
        sections.Add(FriendSections.Friends, player => friendJson.Friends(friendships.BondsOf(player.Id))).SentAtOnce();
        sections.Add(FriendSections.Sent, player => friendJson.Strangers(applications.SentBy(player.Id))).SentAtOnce();
        sections.Add(FriendSections.Received, player => friendJson.Strangers(applications.ReceivedBy(player.Id))).SentAtOnce();
    }

    public void OnPresenceChanged(int playerId) =>
        friendships.FriendsOf(playerId).ForEach(id => updates.Send(id, FriendSections.Friends));

    // No request names an invitation code, so nobody is ever counted as invited.
    public override void Describe(Player player, JsonObject playerMsg)
    {
        playerMsg["invitationCount"] = 0;
        playerMsg["invitationRewardRecived"] = 0;
    }

    private void SendLists(Call call)
    {
        updates.Send(call.PlayerId, FriendSections.Friends, FriendSections.Sent, FriendSections.Received);

        // What the official account answers to a private line. The client shows this text by itself.
        var replies = new JsonObject();
        if (town.Official is { } station) replies[$"{station.Id}"] = talk.PickLine(TalkKind.Official, "reply", station);
        call.SystemInfo = new() { ["artistAutoreplyMessage"] = replies };
    }

    private void Apply(Call call)
    {
        applications.Apply(call.PlayerId, call.Int("respondentId"));
        appliedSinceSearch.Add(call.PlayerId);
    }

    private void Search(Call call)
    {
        var text = call.Text("name", LongestSearch).Trim();

        // After an application the client repeats its search by itself. It then gets the same page again, so that the player can
        // also apply to others on it.
        var staysOnPage = appliedSinceSearch.Remove(call.PlayerId);
        var found = search.Find(call.PlayerId, text, call.Ids("lastSearchPlayerIds"), staysOnPage);
        call.Answer["searchPlayers"] = friendJson.Strangers(found);
        var recommended = search.Recommend(call.PlayerId, call.Ids("lastRecommendPlayerIds"));
        call.Answer["recommendPlayers"] = friendJson.Strangers(recommended);
    }

    // The list of friends is sent in any case. If nobody was left to like, the client's list was out of date.
    private void LikeAll(Call call)
    {
        likes.LikeAll(call.Player);
        updates.Send(call.PlayerId, FriendSections.Friends);
    }
}
