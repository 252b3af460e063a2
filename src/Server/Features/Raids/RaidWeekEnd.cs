namespace Yorunami.Server;

/// <summary>
/// Mails each guild's reward to its members who have scored for it. The wall shows the new week by itself, without what was not
/// collected of the last.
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
            var members = bosses.ScorersOf(guild, newWeek - 1).Intersect(guilds.MemberIdsOf(guild));
            foreach (var player in members.Where(Player.IsPerson).Select(players.Get))
            {
                var mailed = player.StateOf<RaidClaims>(newWeek - 1).Mailed;
                post.SendRest(player, post.LetterOf("mail.raid", place), tables.RewardOfPlace(place), mailed);
            }
        }
    }

    public override long? NextAfter(Appointment appointment) => RaidWeek.EndOf(appointment.Due);
}
