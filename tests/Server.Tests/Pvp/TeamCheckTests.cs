using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

public sealed class TeamCheckTests : PvpTest
{
    private static readonly Dictionary<string, Action<JsonNode, JsonArray>> Forgeries = new()
    {
        ["another's name"] = (team, _) => team["name"] = "ミケ",
        ["another's id"] = (team, _) => team["playerId"] = 5,
        ["a count that no client can read"] = (team, _) => team["totalWins"] = "many",
        ["no rank"] = (team, _) => team.AsObject().Remove("rank"),
        ["no units"] = (_, units) => units.Clear(),
        ["a level more"] = (_, units) => units[0]!["lv"] = 41,
        ["a better form"] = (_, units) => units[0]!["mUnitId"] = 200713,
        ["a unit twice"] = (_, units) => (units[2] = units[1]!.DeepClone())["pos"] = 3,
        ["a fourth place"] = (_, units) => units[2]!["pos"] = 4,
        ["two leaders"] = (_, units) => units[1]!["isLeader"] = 1,
        ["a disc left out"] = (_, units) => units[0]!["discs"] = new JsonArray(),
        ["a better disc"] = (_, units) => units[0]!["discs"]![0]!["mDiscId"] = 20002,
        ["a disc twice"] = (_, units) => units[0]!["discs"]!.AsArray().Add(units[0]!["discs"]![0]!.DeepClone()),
    };

    public TeamCheckTests() => Change(player =>
    {
        var disc = Server.Get<UnitBox>().AddDisc(player, 20001);
        (disc.UnitId, disc.Slot) = (PvpProfiles.TeamOf(player)[0].Id, 1);
    });

    public static TheoryData<string> ForgeryNames => [.. Forgeries.Keys];

    [Theory, MemberData(nameof(ForgeryNames))]
    public void A_team_that_is_not_the_stored_one_is_refused_and_reaches_nobody(string forgery)
    {
        var (rival, team) = (Another(), Me.Team());
        rival.FindRival();
        Forgeries[forgery](team, team["unit_data"]!.AsArray());

        Assert.Equal(ApiInfoCode.BadRequest, Me.FindRival(team: team));
        Assert.Empty(rival.Heard());
    }

    [Theory]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("""{"rank":6,"rank":7}""")]
    public void So_is_a_text_that_is_no_team(string pbm) =>
        Assert.Equal(ApiInfoCode.BadRequest, Me.Pvp.Ask(ApiPaths.PVP_FIND_FRIEND, new { playerId = Me.Id, pbm }).Code);

    [Fact]
    public void The_true_one_is_passed_on_as_it_came()
    {
        var (rival, team) = (Another(), Me.Team(units: 2));
        team["unit_data"]![0]!["attack"] = 123;
        rival.FindRival();
        Me.FindRival(team: team);

        Assert.Equal(["RivalFound"], rival.Heard());
        Assert.Equal(team.ToJsonString(), rival.Rivals.Single().ToJsonString());
    }

    [Fact]
    public void Matches_need_the_rank_and_the_mark_of_the_login()
    {
        var request = new { playerId = Me.Id, hard = 1, pbm = Me.Team().ToJsonString() };
        Assert.Equal(ApiInfoCode.NotAllowed, new BareClient(Server).Ask(ApiPaths.PVP_FIND_RIVAL, request).Code);
        Assert.Equal(ApiInfoCode.NotAllowed, Another().Pvp.Ask(ApiPaths.PVP_FIND_RIVAL, request).Code);

        Change(player => player.Rank = 5);
        Assert.Equal(ApiInfoCode.NotOpen, Me.FindRival());
    }
}
