namespace Yorunami.Server;

/// <summary>
/// Any partner of one's own camp for two against two. Level and camp of the request count for nothing: the server knows better.
/// </summary>
internal sealed class PartnerSearches(
    Pairs pairs, Camps camps, TeamCheck check, Engagements engagements, Regulars regulars, Transactions transactions, GameClock clock)
    : Searches(check, engagements, regulars, transactions, clock)
{
    public override void AddRoutes(Routes routes) =>
        routes.AddMarked(ApiPaths.PVP_FIND_FRIEND, "playerId", call => Begin(call, Difficulty.Normal, camps.Of(call.PlayerId)));

    protected override void Unite(Search search, Entrant found) => pairs.Form(search.Entrant, found, PvpPushType.PartnerFound);
}
