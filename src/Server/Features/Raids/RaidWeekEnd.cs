namespace Yorunami.Server;

/// <summary>
/// Mails each guild's reward to its members who have scored for it, and clears the wall. What was not collected lapses.
/// </summary>
[Stored("raid-week-end")]
internal sealed class RaidWeekEnd(
    Scores scores, Bosses bosses, Guilds guilds, RaidTables tables, PlayerStore players, PostOffice post) : Deed
{
    public override void Run(Appointment appointment)
    {
        var newWeek = RaidWeek.NumberOf(appointment.Due);
        foreach (var (place, guild, _) in scores.Ranking(RaidScores.GuildBoard, newWeek - 1))
        {
            var members = bosses.ScorersOf(guild, before: appointment.Due).Intersect(guilds.MemberIdsOf(guild));
            foreach (var id in members.Where(Player.IsPerson))
            {
                post.Send(players.Get(id), post.LetterOf("mail.raid", place), tables.RewardOfPlace(place));
            }
        }

        scores.ForgetBefore(RaidScores.GuildBoard, newWeek);
        scores.ForgetBefore(RaidScores.PersonalBoard, newWeek);
        bosses.ForgetBefore(appointment.Due);
    }

    public override long? NextAfter(Appointment appointment) => RaidWeek.EndOf(appointment.Due);
}
