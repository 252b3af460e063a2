/*
 * Checks that the server opens stores of older games without loss and refuses those with a
 * migration it doesn't know. Tests of older stores kill the server, change its file through a
 * Database of their own, and start it again; the start then runs the migrations whose names are
 * missing from the table "migrations". So a test makes a store older by giving tables and
 * documents their former shape and deleting the names of the migrations that changed them. What
 * came of it is read through logins, player states and the services. RestartWith adds features
 * with migrations of their own.
 */
using System.Text.Json.Nodes;
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>Stores of earlier games are brought into today's form, and those of later games are refused.</summary>
public sealed class MigrationTests() : ServerTest
{
    private string StoreFile => Path.Combine(Server.Settings.StoreFolder, "server.db");

    // The copies that were made before a migration.
    private string[] Copies => [.. Directory.GetFiles(Server.Settings.StoreFolder, "*.before-*").Order()];

    /// <summary>
    /// The SQL fixture builds the whole old store, and the JSON fixture is the login answer that
    /// belongs to it. The same player logs in again after the migration, and the two answers are
    /// compared part by part.
    /// </summary>
    [Fact]
    public void ASaveFromBeforeMigrationsOpensWithNothingLost()
    {
        Server.Kill();
        File.Delete(StoreFile);
        using (var old = new Database(StoreFile)) old.Execute(Fixture("save-before-migrations.sql"));
        var then = JsonNode.Parse(Fixture("login-before-migrations.json"))!.AsObject();
        // The clock stands at the player's last login, so that little but the energies can differ
        // between the old answer and the new one.
        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds((long)then["playerMsg"]!["lastLogin"]!);
        Server.Start();
        var card = Server.Do(() => Server.Get<Cards>().Get(100001));
        Assert.Equal(("ソラ", 6, 200711, 10), (card.Name, card.Rank, card.MainFormId, card.TeamLevel));

        var client = new BareClient(Server);
        var now = client.LogIn(100001, (string)then["playerMsg"]!["verificationCode"]!).Update;
        string[] kept = ["playerDiscs", "playerUnits", "playerItems", "unitTeams", "npcBattleProcess", "dungeonProcess"];
        // The parts are compared as JSON text, so a changed order of entries or properties fails
        // as well as a changed value.
        Assert.All(kept, key => Assert.Equal($"{then[key]}", $"{now[key]}"));

        // The energies have risen: they recover with time, and the open battle's stamina comes back.
        string[] energies = ["missionEn", "raidBossEn", "arenaEn"];
        // Only the first two energies must have risen. "arenaEn" is in the list just to be left
        // out of the comparison below, as is each key that begins with one of the three names.
        Assert.All(energies[..2], key => Assert.True((int)now["playerMsg"]![key]! > (int)then["playerMsg"]![key]!));
        var others = then["playerMsg"]!.AsObject().Where(entry => !energies.Any(entry.Key.StartsWith));
        // A value that the new answer leaves out counts as 0, so an old 0 may be missing now, but
        // no other number.
        Assert.All(others, entry => Assert.Equal($"{entry.Value}", $"{now["playerMsg"]![entry.Key] ?? 0}"));
        Assert.Equal(7, now["heldUnits"]!.AsArray().Count);
        // The old store has no table for migrations, let alone merits as they are counted now.
        // Both totals must agree with what the player had reached, such as the rank of 6 that the
        // card shows too.
        Assert.Equal(1, Server.Read(100001, player => Merits.Total(player, Merit.ChaptersCleared)));
        Assert.Equal(6, Server.Read(100001, player => Merits.Total(player, Merit.Rank)));
        // Numbers of new players go on after the highest one of the old store, 100001, and don't
        // begin anew.
        Assert.Equal(100002, Join("カイ").PlayerId);

        // Exactly one copy was made, and before anything changed: it has the three old tables and
        // no "migrations".
        using var copy = new Database(Assert.Single(Copies));
        Assert.Equal(["counters", "players", "replies"], TablesOf(copy));
        Assert.Equal("ソラ", copy.First<string>("SELECT name FROM players"));
    }

    /// <summary>
    /// Broken and Gifted share the name "gifts-1" and the table "gifts". Had the failed run left
    /// its table, Gifted's CREATE TABLE would fail; had it left its name, Gifted would be skipped
    /// and the gold would stay at 10,000. The second start with Gifted must not run it again, so
    /// the gold is 10,001. A plain restart has nothing to migrate and makes no copy.
    /// </summary>
    [Fact]
    public void AMigrationRunsOnceAfterACopyAndOneThatFailsLeavesNothing()
    {
        Server.Restart();
        Assert.Empty(Copies);

        Assert.Throws<Refusal>(() => RestartWith(typeof(Broken)));
        RestartWith(typeof(Gifted));
        RestartWith(typeof(Gifted));

        Assert.Equal(10_001, (int)LogInAgain().Player["gold"]!);
        Assert.EndsWith("server.db.before-gifts-1", Assert.Single(Copies));
    }

    /// <summary>
    /// The restart without Gifted finds "gifts-1" in the store, which no feature declares now. The
    /// bytes are read after the kill, when the server no longer writes, so any difference comes
    /// from the refused start.
    /// </summary>
    [Fact]
    public void AFileFromANewerGameIsRefusedAndLeftAsItIs()
    {
        RestartWith(typeof(Gifted));
        Server.Kill();
        var bytes = File.ReadAllBytes(StoreFile);

        Assert.Contains("gifts-1", Assert.Throws<ServerTroubleException>(() => RestartWith()).Message);
        Assert.Equal(bytes, File.ReadAllBytes(StoreFile));
    }

    /// <summary>
    /// Besides migrations, the table names each property of the documents as "document.", then its
    /// path. The start must add these names to a store that has only "documents-4". A name this
    /// game doesn't have, here "document.Units.Mood", then stops the next start just as an unknown
    /// migration does.
    /// </summary>
    [Fact]
    public void AStoreNamesThePropertiesOfItsDocumentsAndIsRefusedByAGameWithoutOne()
    {
        Server.Kill();
        using (var older = new Database(StoreFile))
            older.Execute("DELETE FROM migrations WHERE name LIKE 'document%'; INSERT INTO migrations VALUES ('documents-4')");
        Server.Start();
        var named = Server.Do(() => Server.Get<Database>().Rows<string>("SELECT name FROM migrations"));
        Assert.Empty(new[] { "document.Gold", "document.Units.Level", "document.Tutorial.Step" }.Except(named));

        Server.Do(() => Server.Get<Database>().Execute("INSERT INTO migrations VALUES ('document.Units.Mood')"));
        Assert.Contains("Units.Mood", Assert.Throws<ServerTroubleException>(() => RestartWith()).Message);
    }

    /// <summary>
    /// The older table kept both times in the row of the friendship. Without "friends-2" among the
    /// migrations, the start rebuilds the tables, and friend 7 must come out with 30 and 40, and
    /// friend 8, with neither, still with zeros.
    /// </summary>
    [Fact]
    public void FriendsOfAnOlderSaveKeepWhenTheyWereLikedAndBorrowed()
    {
        Server.Kill();
        using (var old = new Database(StoreFile))
        {
            old.Execute("""
                DROP TABLE favours;
                DROP TABLE friends;
                CREATE TABLE friends (
                    player INTEGER NOT NULL, friend INTEGER NOT NULL, last_like INTEGER NOT NULL, last_loan INTEGER NOT NULL,
                    PRIMARY KEY (player, friend)) WITHOUT ROWID;
                INSERT INTO friends VALUES (100001, 7, 30, 40), (100001, 8, 0, 0);
                DELETE FROM migrations WHERE name = 'friends-2';
                """);
        }

        Server.Start();

        Assert.Equal([new(7, 30, 40), new(8, 0, 0)], Server.Do(() => Server.Get<Friendships>().BondsOf(100001)));
    }

    /// <summary>
    /// Older documents keep the number of a day or week beside the values. The test writes the
    /// present numbers, so the values must still count after the migration instead of beginning
    /// anew.
    /// </summary>
    [Fact]
    public void TheDayTheWeekAndTheMonthOfAnOlderSaveGoOn()
    {
        var day = NumberOf(Period.Day);
        var week = NumberOf(Period.ArenaWeek);
        var raidWeek = NumberOf(Period.EventWeek);
        Server.Kill();
        using (var old = new Database(StoreFile))
        {
            // json_patch merges these keys into the document and leaves its others alone. Three
            // braces mark a C# value here, so the single braces of the JSON stay as they are. The
            // row for "bosses" names no columns: its ten values fit only once "week" and "rate"
            // are dropped, so that must come first.
            old.Execute($$$"""
                UPDATE players SET state = json_patch(state, '{
                    "LoginDaysOfMonth": 7, "LoginBonuses": {"Special": {"Stamps": 3, "LastStamped": 0}},
                    "Feats": {"Day": {{{day}}}, "OnDay": {"4": 2}}, "Missions": {"Achievements": [101], "Today": [3]},
                    "Festival": {"ByQuest": {"132101": 4}}, "Arena": {"Class": 2, "WinsOfWeek": 5, "DefeatsOfWeek": 6},
                    "RaidClaims": {"Week": {{{raidWeek}}}, "Ids": [1, 2]}, "Spending": {"Spent": 480, "LastOrder": {{{Now}}}},
                    "Pvp": {
                        "Week": {{{week}}}, "ForCamp": {"Wins": 1, "Defeats": 0, "Draws": 0}, "UnpaidWeeks": {"{{{week}}}": 1}
                    }
                }');
                DROP TABLE camps;
                CREATE TABLE camps (player INTEGER PRIMARY KEY, week INTEGER NOT NULL, camp INTEGER NOT NULL);
                INSERT INTO camps VALUES ({{{Sora.PlayerId}}}, {{{week}}}, 1);
                DROP TRIGGER blows_go_with_their_boss;
                ALTER TABLE bosses DROP COLUMN week;
                ALTER TABLE bosses DROP COLUMN rate;
                INSERT INTO bosses VALUES (1, 1, {{{Sora.PlayerId}}}, 700001, 9, {{{Now}}}, {{{Now}}}, 0, 0, 0);
                DELETE FROM migrations WHERE name IN ('periods-1', 'camps-2', 'raids-2', 'raids-3');
                """);
        }

        Server.Start();

        var login = LogInAgain();
        // The login on the same day adds nothing: the 7 days and 3 stamps written above come back
        // unchanged.
        Assert.Equal((7, 3), ((int)login.Player["dailyLoginCount"]!, (int)login.Player["specialLoginCount"]!));
        Assert.Equal(Camp.White, (Camp)(int)login.Player["pvpRedWhite"]!);
        var arena = login.Update["arenaLog"]!;
        Assert.Equal((5, 6), ((int)arena["cycleWin"]!, (int)arena["cycleDefeat"]!));
        Assert.Equal(1, (int)login.Update["pvpRecord"]!["redwhiteWins"]!);
        Assert.Equal(4, (int)login.Update["dungeonEventProcess"]![0]!["clearTimes"]!);
        Assert.Contains($"{Sora.PlayerId}^3^3^4^2^1", login.Update["achieveDailyCountData"]!.AsArray().Select(row => $"{row}"));
        Assert.Equal([1, 2], Read(RaidRewards.RewardsCollectedForPoints));
        Assert.Equal(480, Read(player => player.State<MonthsSpending>().Yen));
        Assert.Equal(Camp.White, Read(player => player.State<CampWeek>().FoughtFor));
        Assert.True(Server.Do(() => Server.Get<Bosses>().AnyFoundBy(Sora.PlayerId)));

        long NumberOf(Period period) => GameCalendar.NumberOf(period, Now);
    }

    /// <summary>
    /// The older document held the handover that now has its own table. Once it is taken, another
    /// device finds the code void, while the device "taker" still gets in, and the password is no
    /// longer shown to the player. Before that, both devices pass and the password can be read from
    /// its sealed form.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWaysIntoAnAccountOfAnOlderSaveStayOpen(bool isTaken)
    {
        const string OfferedBySns = "OFFERED", LeadCode = "ABCDEFGHJKLM";
        var password = Secrecy.HashPassword("pass");
        var seal = Secrecy.Seal("pass", Sora.AccountCode);
        Server.Kill();
        using (var old = new Database(StoreFile))
        {
            old.Execute($$$"""
                UPDATE players SET lead_code = '{{{LeadCode}}}', state = json_patch(state, '{"Account": {
                    "DeviceToken": "taker", "OfferedDigest": "{{{Secrecy.Digest(OfferedBySns)}}}", "Handover": {
                        "Code": "{{{LeadCode}}}", "PasswordHash": "{{{password}}}", "SealedPassword": "{{{seal}}}",
                        "IsTaken": {{{(isTaken ? "true" : "false")}}}, "ValidUntil": {{{Now + 1000}}}
                    }
                }}');
                DROP TABLE handovers;
                DELETE FROM migrations WHERE name = 'handovers-1';
                """);
        }

        Server.Start();

        Assert.Equal(isTaken ? TakeOverCodeVoid : SUCCESS, TakeOver("another", isCheckOnly: true));
        Assert.Equal(SUCCESS, TakeOver("taker", isCheckOnly: true));
        // Both codes must go on opening the account: the player's own, and the offered one, of
        // which the document has only the digest.
        foreach (var code in (string[])[Sora.AccountCode, OfferedBySns])
            Assert.Equal(SUCCESS, new BareClient(Server).LogIn(Sora.PlayerId, code).Code);
        LogInAgain();
        Assert.Equal(isTaken ? null : "pass", (string?)NextReply().Answer["record"]?["leadPass"]);

        string TakeOver(string deviceToken, bool isCheckOnly)
        {
            var form = new { deviceToken, leadCode = LeadCode, leadPass = "pass", queryFlag = isCheckOnly };
            return new BareClient(Server).Ask(ApiPaths.DEVICE_CHANGE_VERIFY, form).Code;
        }
    }

    /// <summary>
    /// The first week's end brings 2 mails. Clearing Mailed then removes the note that they were
    /// sent, and the "payments" table is dropped too. After the second week's end there must be 4
    /// mails: 2 more for the second week, and none again for the first.
    /// </summary>
    [Fact]
    public void AWeekOfAnOlderSaveIsPaidAtItsEndAndNoneBeforeItAgain()
    {
        var week = ArenaWeek.NumberOf(Now);
        WinInTheArena();
        Server.Now += TimeSpan.FromDays(7);
        Assert.Equal(2, CountMails());
        // The number was taken before the clock moved on, so this is the record of the first week,
        // not of the one that runs now.
        Change(player => player.StateOf<ArenaWeekRecord>(week).Mailed.Clear());
        WinInTheArena();
        Server.Kill();
        using (var old = new Database(StoreFile))
        {
            old.Execute("""
                DROP TABLE payments;
                ALTER TABLE clock DROP COLUMN lost_at;
                DROP TABLE arena_fighters;
                CREATE TABLE arena_fighters (id INTEGER PRIMARY KEY, class INTEGER NOT NULL, team TEXT NOT NULL);
                INSERT INTO arena_fighters VALUES (100001, 2, '');
                DELETE FROM migrations WHERE name IN ('payments-1', 'clock-2', 'arena-2');
                """);
        }

        Server.Start();
        Server.Now += TimeSpan.FromDays(6);
        Assert.Equal(4, CountMails());

        int CountMails() => Read(player =>
            player.State<MailBox>().Mails.Count(mail => mail.Letter.Title.Contains("アリーナ")));

        void WinInTheArena()
        {
            LogInAgain();
            Change(player => Server.Get<Arena>().Settle(player, isWon: true));
        }
    }

    // The text of a file that lies beside this class.
    private static string Fixture(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Store", name));

    /// <summary>
    /// Sorted by name, so that the result can be compared with a fixed list.
    /// </summary>
    private static List<string> TablesOf(Database database) =>
        database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table' ORDER BY name");

    /// <summary>
    /// Replaces the extra features of an earlier call instead of adding to them; without arguments
    /// there are none. A start that fails throws from here.
    /// </summary>
    private void RestartWith(params Type[] extras)
    {
        Server.Settings = Server.Settings with { ExtraServices = extras };
        Server.Restart();
    }

    // A feature whose migration makes a table and gives the player a gold coin.
    private sealed class Gifted(PlayerStore players) : Feature
    {
        /// <summary>
        /// The coin counts the runs: each one would add another.
        /// </summary>
        public override IEnumerable<Migration> Migrations =>
            [new("gifts-1", "CREATE TABLE gifts (id)", () => players.Get(100001).Gold++)];
    }

    // A feature whose migration fails after it has made a table.
    private sealed class Broken(PlayerStore players) : Feature
    {
        /// <summary>
        /// The table is made first, then asking for player 7, who doesn't exist, throws the
        /// Refusal.
        /// </summary>
        public override IEnumerable<Migration> Migrations =>
            [new("gifts-1", "CREATE TABLE gifts (id)", () => players.Get(7))];
    }
}
