/*
 * Queues callers without a camp, so the base class can match them with another person or a
 * townsperson.
 */
namespace Yorunami.Server;

/// <summary>Finds players a rival for a match of one against one.</summary>
internal sealed class RivalSearches(
    Matches matches, TeamCheck check, Engagements engagements, Regulars regulars, Transactions transactions, GameClock clock)
    : Searches(check, engagements, regulars, transactions, clock)
{
    public override void AddRoutes(Routes routes) => routes.AddMarked(ApiPaths.PVP_FIND_RIVAL, "playerId", call =>
    {
        // Requests count from 1, the list from 0: hard = 1 takes All[0].
        Begin(call, Difficulty.All[call.Int("hard", 1, Difficulty.All.Count) - 1]);
        matches.PrepareSeatsInAdvance();
    });

    /// <summary>
    /// On false, OnTick leaves the search waiting for a later tick.
    /// </summary>
    protected override bool PrepareSeat() => matches.PrepareSeats(1);

    /// <summary>
    /// The difficulty of whoever waited counts, not the newcomer's.
    /// </summary>
    protected override void Unite(Search search, Entrant found) => matches.Start([search.Entrant], [found], search.Difficulty);
}
