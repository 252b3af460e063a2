namespace Yorunami.Server;

/// <summary>
/// Mails each guild's reward at the end of a raid week to all players who have scored for the guild, even if they have left it.
/// A player who has scored for several guilds only gets the reward of the best one. Rewards for single bosses that weren't
/// collected by then are lost.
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
