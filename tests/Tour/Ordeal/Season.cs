using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// What players have gained in the present day, week and month. Those that end within the hour by themselves are left out.
/// </summary>
internal sealed class Season(TestServer server)
{
    private static readonly long Hour = (long)TimeSpan.FromHours(1).TotalMilliseconds;

    private readonly List<Period> periods = [.. Enum.GetValues<Period>()
        .Where(period => GameCalendar.IsSame(period, Now(server), Now(server) + Hour))];

    /// <summary>Moves the time on to where a clock with that error shows the other side of a turn, for an hour.</summary>
    public static void ComeNearATurn(TestServer server, Random random, TimeSpan error)
    {
        var period = random.GetItems(Enum.GetValues<Period>(), 1)[0];
        var turn = DateTimeOffset.FromUnixTimeMilliseconds(GameCalendar.EndOf(period, Now(server) + 24 * Hour));
        var reach = TimeSpan.FromHours(Math.Min(Math.Abs(error.TotalHours), 24) - 1) * random.NextDouble();
        server.Now = error > TimeSpan.Zero ? turn.AddHours(-1) - reach : turn + reach;
    }

    /// <summary>Something of each, so that there is something to lose.</summary>
    public void Earn(int playerId) => server.Change(playerId, player =>
    {
        server.Get<Arena>().Settle(player, isWon: true);
        if (server.Get<Camps>().Of(player.Id) == Camp.None) server.Get<Camps>().Choose(player, Camp.Red);
        server.Get<PvpRecords>().Book(player, Standing.Won);
        if (!server.Get<Raids>().CanFind(player.Id)) return;
        var boss = server.Get<Raids>().Find(player.Id);
        server.Get<Bosses>().NoteBegun(boss, player.Id, until: 0);
        server.Get<Raids>().Strike(player.Id, boss, boss.Hp, Now(server));
    });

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
            .. RaidRewards.ClaimedBy(player).Select(id => $"the raid reward {id}"),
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

    // Also those whose reward has come: by mail, when the guild's end fell into the time.
    private List<int> CalmedBy(Player player) => server.Get<Database>().Rows<int>(
        """
        SELECT boss FROM blows JOIN bosses ON bosses.id = boss
        WHERE week = $1 AND player = $2 AND killer <> 0 AND (reported > 0 OR finder = player)
        """,
        RaidWeek.NumberOf(Now(server)), player.Id);
}
