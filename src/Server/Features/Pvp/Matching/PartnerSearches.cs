namespace Yorunami.Server;

/// <summary>Finds players a partner of their own camp for a match of two against two.</summary>
internal sealed class PartnerSearches(
    Pairs pairs, Camps camps, TeamCheck check, Engagements engagements, Regulars regulars, Transactions transactions,
    GameClock clock)
    : Searches(check, engagements, regulars, transactions, clock)
{
    public override void AddRoutes(Routes routes) =>
        routes.AddMarked(ApiPaths.PVP_FIND_FRIEND, "playerId", call => Begin(call, Difficulty.Normal, camps.Of(call.PlayerId)));

    protected override void Unite(Search search, Entrant found) => pairs.Form(search.Entrant, found, PvpPushType.PartnerFound);
}
