namespace Yorunami.Server;

/// <summary>Mails the week's rewards to all persons who have fought.</summary>
[Stored("arena-week-end")]
internal sealed class ArenaWeekEnd(
    ArenaRanking ranking, ArenaTables tables, UnpaidWeeks unpaid, PlayerStore players, PostOffice post)
    : PayDay(unpaid, ArenaRanking.Board, Period.ArenaWeek)
{
    protected override void Reward(long week)
    {
        foreach (var (index, row) in ranking.Page(week).Index())
        {
            if (Player.IsPerson(row.Id)) Reward(row, place: index + 1, week);
        }
    }

    private void Reward(ArenaRanking.Row row, int place, long week)
    {
        List<Gift> reward =
        [
            .. ArenaTier.BestOf(tables.TiersByPoints, row.Points, place),
            .. ArenaTier.BestOf(tables.TiersByClass, row.Class, place),
        ];
        if (reward.Count == 0) return;

        var player = players.Get(row.Id);

        // If a wrong clock has ended this week too early, a part of the reward was mailed then.
        post.SendRest(player, post.LetterOf("mail.arena", place), reward, player.StateOf<ArenaWeekRecord>(week).Mailed);
    }
}
