namespace Yorunami.Server;

/// <summary>Any partner for two against two. Level and camp of the request count for nothing: the team says more.</summary>
internal sealed class PartnerSearches(
    Pairs pairs, TeamCheck check, Engagements engagements, Regulars regulars, Transactions transactions, GameClock clock)
    : Searches(check, engagements, regulars, transactions, clock)
{
    public override void AddRoutes(Routes routes) =>
        routes.AddMarked(ApiPaths.PVP_FIND_FRIEND, "playerId", call => Begin(call, Difficulty.Normal));

    protected override void Unite(Search search, Entrant found) => pairs.Form(search.Entrant, found, PvpPushType.PartnerFound);
}
