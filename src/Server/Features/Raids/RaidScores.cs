namespace Yorunami.Server;

internal sealed class RaidScores(Scores scores, Database database, Updates updates, GameClock clock)
    : Feature, IGuildWatcher, ITownLife
{
    public const string PersonalBoard = "raid", GuildBoard = "raid-guild";

    public override IEnumerable<PeriodRows> RowsByPeriod =>
        [Scores.DescribeRows(PersonalBoard, Period.EventWeek), Scores.DescribeRows(GuildBoard, Period.EventWeek)];

    private long Week => RaidWeek.NumberOf(clock.Now);

    public int PointsOf(int playerId) => (int)Math.Min(scores.Of(PersonalBoard, Week, playerId)?.Points ?? 0, int.MaxValue);

    /// <summary>Returns null before the guild has calmed a boss.</summary>
    public Score? GuildScoreOf(int guildId) => scores.Of(GuildBoard, Week, guildId);

    public int CountGuilds() => scores.Count(GuildBoard, Week);

    public List<Score> Ranking(int skip, int take) => scores.Ranking(GuildBoard, Week, skip, take);

    public void Credit(int playerId, int points)
    {
        scores.Add(PersonalBoard, Week, playerId, points);
        updates.Send(playerId, RaidWallRequests.Section);
    }

    public void CreditGuild(int guildId, int points) => scores.Add(GuildBoard, Week, guildId, points);

    // The clock was ahead. Townspeople will live the same days again, and win these points for their guilds once more. But a
    // guild with a person among its members keeps its points, because persons have won some of them.
    public void OnDaysUndone() => scores.TakeBack(
        GuildBoard, Period.EventWeek, $"subject NOT IN (SELECT guild FROM members WHERE player >= {Player.FirstPersonId})");

    public void OnDisbanded(Guild guild) => ForgetDisbanded();

    // A guild that was disbanded while the clock was ahead has kept this week's points, because this week counted as past then.
    public override void OnClockSetBack() => ForgetDisbanded();

    // The points of past weeks stay: the rewards for those weeks have been given, so their rankings must not change any more.
    private void ForgetDisbanded() => database.Execute(
        "DELETE FROM scores WHERE board = $1 AND period >= $2 AND subject NOT IN (SELECT id FROM guilds)", GuildBoard, Week);
}
