namespace Yorunami.Server;

/// <summary>
/// Mails each guild's reward to those who have scored for it, also if they have left since. Who has scored for several is
/// paid for the best of them. The wall shows the new week by itself, without what was not collected of the last.
/// </summary>
[Stored("raid-week-end")]
internal sealed class RaidWeekEnd(
    Scores scores, Bosses bosses, RaidTables tables, UnpaidWeeks unpaid, PlayerStore players, PostOffice post)
    : PayDay(unpaid, RaidScores.GuildBoard, Period.EventWeek)
{
    protected override void Reward(long week)
    {
        HashSet<int> paid = [];
        foreach (var (place, guild, _) in scores.Ranking(RaidScores.GuildBoard, week))
        {
            var scorers = bosses.ScorersOf(guild, week).Where(Player.IsPerson).Where(paid.Add);
            foreach (var player in scorers.Select(players.Get))
            {
                var mailed = player.StateOf<RaidClaims>(week).Mailed;
                post.SendRest(player, post.LetterOf("mail.raid", place), tables.RewardOfPlace(place), mailed);
            }
        }
    }
}
