using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Calls the guild for an own boss, fights it once and takes what has been earned. The fight is not played: the band deals what
/// townspeople of its level do.
/// </summary>
internal sealed class Raiding(Seat seat, Band band)
{
    public void LookInOnTheRaid()
    {
        var me = seat.Me.Id;
        if (seat.Consult((Bosses bosses) => bosses.LatestOf(me)) is { IsCalled: false } boss && boss.IsThere(seat.Now))
            Fight(boss);
        if (seat.Consult((Bosses bosses) => bosses.WaitingFor(me, skip: 0, take: 10)) is { Count: > 0 } calmed)
            seat.Do(
                ApiPaths.RaidEventGetAward, new { ids = string.Join(',', calmed.Select(each => each.Id)) }, seat.Habits.Errand);

        var points = seat.Consult((RaidScores scores) => scores.PointsOf(me));
        var claimed = seat.Consult((RaidRewards rewards) => rewards.ClaimedBy(seat.Me));
        foreach (var (csvIds, row) in seat.Get<RaidTables>().PointRewards)
            if (row.Points <= points && !claimed.Contains(csvIds)) seat.Try(ApiPaths.RaidPersonalPtReward, new { csvIds });
    }

    private void Fight(Boss boss)
    {
        var (foundRecordId, damageAmount) = (boss.Id, MatesFight.DamageOf((int)band.Level, seat.Get<Raids>().KindOf(boss)));
        if (!seat.Try(ApiPaths.RaidEventHelp, new { foundRecordId }) || !seat.Try(ApiPaths.RaidEventFight, new { foundRecordId }))
            return;
        seat.Spend(seat.Habits.RaidFight);
        seat.Try(ApiPaths.RaidDefeat, new { foundRecordId, damageAmount });
    }
}
