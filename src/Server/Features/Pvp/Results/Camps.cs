namespace Yorunami.Server;

/// <summary>Red against white, anew in each of the arena's weeks. A camp's points are those of its members' wins.</summary>
internal sealed class Camps(
    Database database, Scores scores, Economy economy, Updates updates, Greetings greetings, GameClock clock) : Feature
{
    public const string Section = "sysRedwhite";

    private const string Board = "camps";
    public const int MedalsOfWinners = 200, MedalsOtherwise = 100;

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

    public override IEnumerable<PeriodRows> RowsByPeriod => [new("camps", "week", Period.ArenaWeek)];

    public long Week => GameCalendar.NumberOf(Period.ArenaWeek, clock.Now);

    public Camp Of(int playerId) =>
        (Camp?)database.First<int?>("SELECT camp FROM camps WHERE player = $1 AND week = $2", playerId, Week) ?? Camp.None;

    /// <summary>The camp against whose rivals these fight: that of the first who has one.</summary>
    public Camp OfPair(int first, int second) => Of(first) is not Camp.None and var camp ? camp : Of(second);

    /// <exception cref="Refusal">The player has chosen this week.</exception>
    public void Choose(Player player, Camp camp)
    {
        Unlocks.Require(player, Unlock.Pvp);
        Refusal.Unless(Of(player.Id) == Camp.None, ApiInfoCode.NotOpen);
        database.Execute("INSERT INTO camps VALUES ($1, $2, $3)", Week, player.Id, (int)camp);
        updates.Send(player.Id, PlayerRecord.Key, Section);
    }

    /// <summary>Counts for nothing without a camp.</summary>
    public void FightFor(Player player, int points)
    {
        if (Of(player.Id) is not Camp.None and var camp)
        {
            scores.Add(Board, Week, (int)camp, points);
            player.State<CampWeek>().FoughtFor = camp;
        }
    }

    public override void AddRoutes(Routes routes) => routes.Add(
        ApiPaths.PVP_CHOOSE_CAMP, call => Choose(call.Player, (Camp)call.Int("redWhite", (int)Camp.Red, (int)Camp.White)));

    public override void AddSections(Sections sections) =>
        sections.Add(Section, _ => new JsonObject { ["red"] = MembersOf(Camp.Red), ["white"] = MembersOf(Camp.White) })
            .Each(Period.ArenaWeek);

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["pvpRedWhite"] = (int)Of(player.Id);

    /// <summary>Only a login's reply can show a week's end. Should two have passed in one sitting, both are paid.</summary>
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<PvpRecord>() is not { } record) return;
        foreach (var (week, own) in call.Player.All<CampWeek>().Where(each => each.Key < Week))
        {
            if (own.FoughtFor == Camp.None || ResultOf(week, own) is not { Medals: > 0 } owed) continue;
            economy.Give(call.Player, Gift.Medals(owed.Medals));
            own.MedalsPaid += owed.Medals;
            record.LastResult = owed;
            greetings.Announce(call.Player, Greeting.CampsResult);
        }

        if (record.LastResult is { } result && Greetings.DueSince(call.Player, Greeting.CampsResult) is not null)
        {
            call.Answer["redWhiteReward"] = new JsonObject
            {
                ["red"] = result.Red, ["white"] = result.White, ["redWhite"] = (int)result.Camp, ["rewardCount"] = result.Medals,
            };
        }
    }

    // A clock that was wrong may have ended the week before, when the camp's points were fewer: only what is still owed counts.
    private CampsResult ResultOf(long week, CampWeek own)
    {
        var (red, white) = (PointsOf(Camp.Red, week), PointsOf(Camp.White, week));
        var medals = PointsOf(own.FoughtFor, week) == Math.Max(red, white) ? MedalsOfWinners : MedalsOtherwise;
        return new(red, white, own.FoughtFor, medals - own.MedalsPaid);
    }

    private long PointsOf(Camp camp, long week) => scores.Of(Board, week, (int)camp)?.Points ?? 0;

    private int MembersOf(Camp camp) =>
        database.First<int>("SELECT count(*) FROM camps WHERE week = $1 AND camp = $2", Week, (int)camp);
}
