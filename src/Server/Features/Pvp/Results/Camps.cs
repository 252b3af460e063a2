namespace Yorunami.Server;

/// <summary>
/// Keeps the two camps, red and white. Each week, players choose one of them anew. A camp gets points for the matches that its
/// members win.
/// </summary>
internal sealed class Camps(
    Database database, Scores scores, Economy economy, Updates updates, Greetings greetings, GameClock clock) : Feature
{
    public const string Section = "sysRedwhite";

    private const string Board = "camps";

    /// <summary>The medals that each player who has fought in a week gets when it is over.</summary>
    public const int MedalsOfWinners = 200, MedalsOfLosers = 100;

    public const Period CampPeriod = Period.ArenaWeek;

    public override IEnumerable<Migration> Migrations =>
    [
        new("camps-1", "CREATE TABLE camps (player INTEGER PRIMARY KEY, week INTEGER NOT NULL, camp INTEGER NOT NULL)"),
        new("camps-2", """
            ALTER TABLE camps RENAME TO former_camps;
            CREATE TABLE camps (week INTEGER, player INTEGER, camp INTEGER NOT NULL, PRIMARY KEY (week, player)) WITHOUT ROWID;
            INSERT INTO camps SELECT week, player, camp FROM former_camps;
            DROP TABLE former_camps;
            """),
    ];

    public override IEnumerable<PeriodRows> RowsByPeriod => [new("camps", "week", CampPeriod)];

    public long Week => GameCalendar.NumberOf(CampPeriod, clock.Now);

    public Camp Of(int playerId) =>
        (Camp?)database.First<int?>("SELECT camp FROM camps WHERE player = $1 AND week = $2", playerId, Week) ?? Camp.None;

    public Camp OfPair(int first, int second)
    {
        var camp = Of(first);
        return camp == Camp.None ? Of(second) : camp;
    }

    /// <summary>Puts a player in a camp for the rest of the week.</summary>
    /// <exception cref="Refusal">The player has already chosen a camp this week.</exception>
    public void Choose(Player player, Camp camp)
    {
        Unlocks.Require(player, Unlock.Pvp);
        Refusal.Unless(Of(player.Id) == Camp.None, ApiInfoCode.NotNow);
        database.Execute("INSERT INTO camps VALUES ($1, $2, $3)", Week, player.Id, (int)camp);
        updates.Send(player.Id, PlayerRecord.Key, Section);
    }

    public void FightFor(Player player, int points)
    {
        var camp = Of(player.Id);
        if (camp == Camp.None) return;

        scores.Add(Board, Week, (int)camp, points);
        player.State<CampWeek>().FoughtFor = camp;
    }

    public override void AddRoutes(Routes routes) => routes.Add(
        ApiPaths.PVP_CHOOSE_CAMP, call => Choose(call.Player, (Camp)call.Int("redWhite", (int)Camp.Red, (int)Camp.White)));

    // How many players have chosen each camp this week. Each new week begins with 0, so the section is sent then too.
    public override void AddSections(Sections sections) =>
        sections.Add(Section, _ => new JsonObject { ["red"] = MembersOf(Camp.Red), ["white"] = MembersOf(Camp.White) })
            .Each(CampPeriod);

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["pvpRedWhite"] = (int)Of(player.Id);

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<PvpRecord>() is not { } record) return;

        PayForPastWeeks(call.Player, record);

        // Each login sends the result until the player has seen it.
        if (record.LastResult is { } result && Greetings.DueSince(call.Player, Greeting.CampsResult) is not null)
        {
            call.Answer["redWhiteReward"] = new JsonObject
            {
                ["red"] = result.Red, ["white"] = result.White, ["redWhite"] = (int)result.Camp, ["rewardCount"] = result.Medals,
            };
        }
    }

    // If several weeks have ended since the last login, all are paid, but only the result of one can be shown.
    private void PayForPastWeeks(Player player, PvpRecord record)
    {
        foreach (var (week, own) in player.All<CampWeek>().Where(each => each.Key < Week))
        {
            if (own.FoughtFor == Camp.None) continue;

            var owed = ResultOf(week, own);
            if (owed.Medals <= 0) continue;

            economy.Give(player, Gift.Medals(owed.Medals));
            own.MedalsPaid += owed.Medals;
            record.LastResult = owed;
            greetings.Announce(player, Greeting.CampsResult);
        }
    }

    // The result of a week for a player who has fought in it, with the medals that the player still has to get. If the clock was
    // ahead, the week may have ended too early, and the player was paid by the points of that moment. After the week's real end,
    // they get only what is missing.
    private CampsResult ResultOf(long week, CampWeek own)
    {
        var red = PointsOf(Camp.Red, week);
        var white = PointsOf(Camp.White, week);

        // If both camps have the same points, both have won.
        var medals = PointsOf(own.FoughtFor, week) == Math.Max(red, white) ? MedalsOfWinners : MedalsOfLosers;
        return new(red, white, own.FoughtFor, medals - own.MedalsPaid);
    }

    private long PointsOf(Camp camp, long week) => scores.Of(Board, week, (int)camp)?.Points ?? 0;

    private int MembersOf(Camp camp) =>
        database.First<int>("SELECT count(*) FROM camps WHERE week = $1 AND camp = $2", Week, (int)camp);
}
