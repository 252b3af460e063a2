namespace Yorunami.Server;

/// <summary>Mails the week's rewards to all who have fought, and starts the points anew. Classes stay.</summary>
[Stored("arena-week-end")]
internal sealed class ArenaWeekEnd(ArenaRanking ranking, ArenaTables tables, PlayerStore players, PostOffice post) : Deed
{
    public override void Run(Appointment appointment)
    {
        var newWeek = ArenaWeek.NumberOf(appointment.Due);
        foreach (var (index, row) in ranking.Page(newWeek - 1).Index())
        {
            if (Player.IsPerson(row.Id)) Reward(row, place: index + 1);
        }

        ranking.ForgetBefore(newWeek);
    }

    public override long? NextAfter(Appointment appointment) => GameCalendar.EndOf(Period.ArenaWeek, appointment.Due);

    private void Reward(ArenaRanking.Row row, int place)
    {
        List<Gift> reward =
        [
            .. ArenaTier.BestOf(tables.TiersByPoints, row.Points, place),
            .. ArenaTier.BestOf(tables.TiersByClass, row.Class, place),
        ];
        if (reward.Count > 0) post.Send(players.Get(row.Id), post.LetterOf("mail.arena", place), reward);
    }
}
