using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// What players gain for the present day, week and month. A period that ends within the next hour is left out, since it may end
/// during the test.
/// </summary>
internal sealed class Season(TestServer server)
{
    private static readonly long Hour = (long)TimeSpan.FromHours(1).TotalMilliseconds;

    private readonly List<Period> periods = [.. Enum.GetValues<Period>()
        .Where(period => GameCalendar.IsSame(period, Now(server), Now(server) + Hour))];

    /// <summary>
    /// Moves the server's time close to the end of a day, week or month. A clock with this error is then on the other side of it,
    /// for an hour at least.
    /// </summary>
    public static void ComeNearATurn(TestServer server, Random random, TimeSpan error)
    {
        var period = random.GetItems(Enum.GetValues<Period>(), 1)[0];
        var turn = DateTimeOffset.FromUnixTimeMilliseconds(GameCalendar.EndOf(period, Now(server) + 24 * Hour));
        var reach = TimeSpan.FromHours(Math.Min(Math.Abs(error.TotalHours), 24) - 1) * random.NextDouble();
        server.Now = error > TimeSpan.Zero ? turn.AddHours(-1) - reach : turn + reach;
    }

    /// <summary>Lets the player win in the arena, in PVP and in a raid, so that there is something to lose.</summary>
    public void Earn(int playerId) => server.Change(playerId, player =>
    {
        server.Get<Arena>().Settle(player, isWon: true);

        var camps = server.Get<Camps>();
        if (camps.Of(player.Id) == Camp.None) camps.Choose(player, Camp.Red);
        server.Get<PvpRecords>().Record(player, MatchResult.Won);

        var raids = server.Get<Raids>();
        if (!raids.CanFind(player.Id)) return;
        var boss = raids.Discover(player.Id);
        server.Get<Bosses>().NoteBegun(boss, player.Id, until: 0);
        raids.Strike(player.Id, boss, boss.Hp, Now(server));
    });

    /// <summary>What the player has gained in each period, a line for each thing.</summary>
    public List<string> GainsOf(int playerId) =>
        server.Read(playerId, player => periods.SelectMany(period => Gains(player, period)).ToList());

    private static long Now(TestServer server) => server.Now.ToUnixTimeMilliseconds();

    private IEnumerable<string> Gains(Player player, Period period) => period switch
    {
        Period.Day =>
        [
            $"{Merits.Today(player, Merit.ArenaWon)} arena wins of the day",
            .. player.State<TakenDailies>().Ids.Select(id => $"the reward of the daily mission {id}"),
        ],
        Period.ArenaWeek =>
        [
            $"{server.Get<ArenaRanking>().Of(ArenaWeek.NumberOf(Now(server)), player.Id)?.Points} arena points",
            $"{player.State<ArenaWeekRecord>().Wins} arena wins of the week",
            $"{player.State<CampWeek>().Matches} for the camp {server.Get<Camps>().Of(player.Id)}",
        ],
        Period.EventWeek =>
        [
            $"{server.Get<RaidScores>().PointsOf(player.Id)} raid points",
            .. CalmedBy(player).Select(boss => $"a reward for boss {boss}"),
            .. RaidRewards.RewardsCollectedForPoints(player).Select(id => $"the raid reward {id}"),
            .. player.State<FestivalClears>().ByQuest.Select(quest => $"{quest.Value} wins of the festival's {quest.Key}"),
        ],
        Period.Month => [$"{player.State<MonthsSpending>().Yen} yen spent"],
        Period.GameMonth =>
        [
            .. Enumerable.Range(1, player.State<MonthsCards>().LoginDays).Select(day => $"login day {day} of the month"),
            .. Enumerable.Range(1, player.State<MonthsCards>().Special.Stamps).Select(stamp => $"special stamp {stamp}"),
        ],
        _ => [],
    };

    // The bosses of this week that were beaten and for which the player gets a reward. This includes rewards that have come
    // already, as by mail when the guild is disbanded.
    private List<int> CalmedBy(Player player) => server.Get<Database>().Rows<int>(
        """
        SELECT boss FROM blows JOIN bosses ON bosses.id = boss
        WHERE week = $1 AND player = $2 AND killer <> 0 AND (reported > 0 OR finder = player)
        """,
        RaidWeek.NumberOf(Now(server)), player.Id);
}
