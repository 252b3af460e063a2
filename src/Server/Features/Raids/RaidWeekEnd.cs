namespace Yorunami.Server;

/// <summary>
/// Mails each guild's reward to the players who have scored for it, even if they have left since. Who has scored for several
/// guilds gets the reward of the best one. Nothing else has to end with the week: the wall shows the new one by itself, and
/// rewards of the last week that weren't collected are gone.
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
            foreach (var id in bosses.ScorersOf(guild, week).Where(Player.IsPerson))
            {
                var isFirstReward = paid.Add(id);
                if (!isFirstReward) continue;

                var player = players.Get(id);
                var mailed = player.StateOf<RaidClaims>(week).Mailed;
                post.SendRest(player, post.LetterOf("mail.raid", place), tables.RewardOfPlace(place), mailed);
            }
        }
    }
}
