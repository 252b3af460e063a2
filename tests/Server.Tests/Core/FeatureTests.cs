/*
 * Checks how the server carries a feature's state, routes, reply sections, rows and pushes, by
 * running it with the small Diary feature nested below. The class hands Diary to ServerTest, and
 * the tests drive its two paths through Sora and a second player, Kai. Results are read from
 * replies, from pushes taken off a client, and straight from the server through Server.Do and
 * Read. Two tests send no request: one looks for names used twice, the other makes services from
 * their constructors.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>What the server does for any feature. A made-up one tries it: a diary in which players write and stamp.</summary>
public sealed class FeatureTests() : ServerTest(typeof(Diary))
{
    private const string Write = "/diary/write", Stamp = "/diary/stamp";

    /// <summary>
    /// "born" comes from OnNewPlayer, "rain" from the request, 2 from the count in Describe and 7
    /// from AddParameters. After the restart the lines can only come from storage.
    /// </summary>
    [Fact]
    public void ItsStartingStateSectionsKeysAndParametersComeWithTheLoginAndSurviveARestart()
    {
        Sora.Ask(Write, new { playerId = Sora.PlayerId, line = "rain" });
        Server.Restart();

        var login = LogInAgain();
        Assert.Equal("""["born","rain"]""", login.Update["diary"]!.ToJsonString());
        Assert.Equal((2, 7), ((int)login.Player["lines"]!, (int)login.Model["SYSTEM_INFO"]!["sysParameter"]!["pages"]!));
    }

    [Fact]
    public void AStateOutlivesARunWithoutItsFeature()
    {
        // The migration's name has to go together with its table: diary-1 is a plain CREATE TABLE,
        // which would fail on a table that still exists when it runs again.
        Server.Do(() => Server.Get<Database>().Execute("DROP TABLE stamps; DELETE FROM migrations WHERE name = 'diary-1'"));
        var withDiary = Server.Settings;
        Server.Settings = withDiary with { ExtraServices = [] };
        Server.Restart();
        Assert.Null(LogInAgain().Update["diary"]);
        // Changes the player while no feature knows her Pages, so the unknown state has to outlast
        // a change to its owner.
        Change(player => player.Gold++);

        Server.Settings = withDiary;
        Server.Restart();
        Assert.Single(LogInAgain().Update["diary"]!.AsArray());
    }

    [Fact]
    public void WhatAnotherChangesComesOnceWithTheNextReplyThatIsNoRefusal()
    {
        var kai = Join("カイ");
        Assert.Null(kai.Ask(Write, new { playerId = Sora.PlayerId, line = "hello" }).Model["UPDATE_INFO"]);

        Sora.Tell(ApiPaths.CHANGE_PLAYER_STATUS, new { status = 60 });
        // A refusal must not use up the waiting changes: the next reply still brings both
        // sections, and the one after it none.
        Assert.Equal(BadRequest, Sora.Ask(Write).Code);
        Assert.Equal(["diary", "playerMsg"], NextReply().Update.AsObject().Select(section => section.Key).Order());
        Assert.Null(NextReply().Model["UPDATE_INFO"]);
    }

    /// <summary>
    /// Kai has 10,000 gold, so 10,001 is one too many. SendStamp pays last, when the row, the push
    /// and Sora's gold are already done, and the refusal has to undo all three. At 10,000 they
    /// stand, and Sora goes from 10,000 to 20,000.
    /// </summary>
    [Fact]
    public void DocumentsRowsAndPushesStandOrFallTogether()
    {
        var kai = Join("カイ");
        Assert.Equal(TooLittleGold, kai.Ask(Stamp, new { to = Sora.PlayerId, price = 10_001 }).Code);
        Assert.Empty(Sora.TakePushes());
        Assert.Equal((0, 10_000), (Stamps(), Read(player => player.Gold)));

        Assert.Equal(SUCCESS, kai.Ask(Stamp, new { to = Sora.PlayerId, price = 10_000 }).Code);
        Assert.Equal(kai.PlayerId, (int)Assert.Single(Sora.TakePushes())["senderId"]!);
        Assert.Equal((1, 20_000), (Stamps(), Read(player => player.Gold)));
    }

    /// <summary>
    /// A stamp to herself at price 0 moves no gold, so the new row is what is left of it. The same
    /// request sent again must give an equal reply and add neither a row nor a push.
    /// </summary>
    [Fact]
    public void ARequestThatChangedOnlyRowsIsDoneOnceAndItsCodeCarriesData()
    {
        var request = BareClient.Request(Stamp, new { to = Sora.PlayerId, price = 0 });
        var first = Sora.Ask(request);

        Assert.Equal((AlreadyInGuild, 1), (first.Code, (int)first.Answer["stamps"]!));
        Assert.True(JsonNode.DeepEquals(first.Model, Sora.Ask(request).Model));
        Assert.Equal((1, 1), (Stamps(), Sora.TakePushes().Count));
    }

    /// <summary>
    /// Each case moves the clock and then makes contact three times: a refused request, a good
    /// reply and a login. A turned period must be noted once for all three, even after five years,
    /// and a clock set back to March turns nothing. The day turns at midnight in +09:00; the game
    /// day has turned by 04:00.
    /// </summary>
    [Theory]
    [InlineData("2026-04-01T23:59:59+09:00", "")]
    [InlineData("2026-04-02T00:00:00+09:00", "Day")]
    [InlineData("2026-04-02T04:00:00+09:00", "Day GameDay")]
    [InlineData("2026-04-05T22:00:00+09:00", "Day GameDay Week ArenaWeek")]
    [InlineData("2031-04-01T19:00:00+09:00", "Day GameDay Week ArenaWeek EventWeek Month GameMonth")]
    [InlineData("2026-03-01T19:00:00+09:00", "")]
    public void PeriodsTurnOnceHoweverLongThePlayerWasAway(string time, string turned)
    {
        Change(player => player.State<Pages>().Turns.Clear());
        Server.Now = DateTimeOffset.Parse(time);
        Assert.Equal(BadRequest, Sora.Ask(Write).Code);
        NextReply();
        LogInAgain();

        Assert.Equal(turned, Read(player => string.Join(' ', player.State<Pages>().Turns)));
    }

    [Fact]
    public void NoTwoStatesAndNoTwoMigrationsShareAName()
    {
        // Types without the attribute give null, which OfType drops. Player's property names join
        // the comparison below, so a state can't share a name with one of them either.
        var states = typeof(Feature).Assembly.GetTypes().Where(type => !type.IsAssignableTo(typeof(Deed)))
            .Select(type => type.GetCustomAttribute<StoredAttribute>()?.Key).OfType<string>();

        Assert.Distinct(states.Concat(typeof(Player).GetProperties().Select(property => property.Name)));
        Assert.Distinct(Server.Get<Features>().All.SelectMany(feature => feature.Migrations).Select(migration => migration.Name));
    }

    /// <summary>Services get what their constructors ask for, so two that need each other can't be made.</summary>
    [Fact]
    public void ACircleOfConstructorsIsNamedAndALazySideBreaksIt()
    {
        var services = new Services([]);
        Assert.StartsWith("Hen needs Egg needs Hen", Assert.Throws<InvalidOperationException>(services.Get<Hen>).Message);
        // Tree takes its Seed lazily and so can be made before the seed exists. Same compares
        // references, so the late value must be the very instance that the services hand out.
        Assert.Same(services.Get<Seed>(), services.Get<Tree>().Seed.Value);
    }

    private int Stamps() => Server.Do(() => Server.Get<Database>().First<int>("SELECT count(*) FROM stamps"));

    private sealed record Hen(Egg Egg);

    private sealed record Egg(Hen Hen);

    private sealed record Seed(Tree Tree);

    private sealed record Tree(Lazy<Seed> Seed);

    [Stored("Diary")]
    private sealed class Pages
    {
        public List<string> Lines { get; init; } = [];
        public List<Period> Turns { get; init; } = [];
    }

    private sealed class Diary(PlayerStore players, Database database, Economy economy, Pushes pushes) : Feature
    {
        public override IEnumerable<Migration> Migrations => [new("diary-1", "CREATE TABLE stamps (player INTEGER)")];

        public override void AddRoutes(Routes routes)
        {
            // On this kind of route playerId may name someone other than the caller, which Kai
            // needs to write in Sora's diary.
            routes.AddAboutAnother(Write, call => players.Get(call.Int("playerId")).State<Pages>().Lines.Add(call.Text("line")));
            routes.Add(Stamp, SendStamp);
        }

        public override void AddSections(Sections sections) =>
            sections.AddList("diary", player => player.State<Pages>().Lines, line => line).WhenChanged<Pages>();

        public override void Describe(Player player, JsonObject playerMsg) =>
            playerMsg["lines"] = player.State<Pages>().Lines.Count;

        public override void AddParameters(JsonObject parameters) => parameters["pages"] = 7;

        public override void OnNewPlayer(Player player) => player.State<Pages>().Lines.Add("born");

        public override void OnNewPeriod(Player player, Period period) => player.State<Pages>().Turns.Add(period);

        /// <summary>
        /// The payment stays behind the row, the push and the gift, because the test of a refusal
        /// needs something to undo. The count follows the insert and includes the new row. A stamp
        /// to oneself answers with a code other than SUCCESS, to show that such a reply carries
        /// data too.
        /// </summary>
        private void SendStamp(Call call)
        {
            var to = players.Get(call.Int("to"));
            var price = Gift.Gold(call.Int("price"));
            database.Execute("INSERT INTO stamps VALUES ($1)", to.Id);
            pushes.Send(to.Id, new Push(ConnectionKind.Main, 11) { Fields = new() { ["senderId"] = call.PlayerId } });
            economy.Give(to, price);
            economy.Pay(call.Player, price);
            call.Answer["stamps"] = database.First<int>("SELECT count(*) FROM stamps");
            call.AnswerWith(to == call.Player ? AlreadyInGuild : SUCCESS);
        }
    }
}
