/*
 * Sends teams with a search for a match and checks which are refused and what a rival is shown of
 * the others. Most tests change the JSON of Me.Team() before sending it, and let a second player
 * search first, so that a team let through would show up in what that player hears. The store is
 * changed through Change where a test needs a disc or another rank.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>What the server makes of the team that a client sends when it seeks a match.</summary>
public sealed class TeamCheckTests : PvpTest
{
    // Changes that make a team wrong. They get the team, and the list of its units.
    private static readonly Dictionary<string, Action<JsonNode, JsonArray>> Forgeries = new()
    {
        ["no units"] = (_, units) => units.Clear(),
        ["no list of units"] = (team, _) => team["unit_data"] = 3,
        ["no unit"] = (_, units) => units[1] = null,
        ["no place"] = (_, units) => units[1]!.AsObject().Remove("pos"),
        ["another's unit"] = (_, units) => units[0]!["unitId"] = 5,
        ["a unit twice"] = (_, units) =>
        {
            // A JsonNode can have only one parent, hence the clone. Its place becomes 3, so that
            // the unit alone is repeated and not the place too.
            units[2] = units[1]!.DeepClone();
            units[2]!["pos"] = 3;
        },
        ["a place twice"] = (_, units) => units[2]!["pos"] = 2,
        ["a fourth place"] = (_, units) => units[2]!["pos"] = 4,
    };

    /// <summary>
    /// The theory gets only the names, and the test looks up the change itself.
    /// </summary>
    public static TheoryData<string> ForgeryNames => [.. Forgeries.Keys];

    [Theory, MemberData(nameof(ForgeryNames))]
    public void WhatIsNoTeamOfThePlayersIsRefusedAndReachesNobody(string forgery)
    {
        var rival = Another();
        var team = Me.Team();
        rival.FindRival();
        Forgeries[forgery](team, team["unit_data"]!.AsArray());

        Assert.Equal(ApiInfoCode.BadRequest, Me.FindRival(team: team));
        Assert.Empty(rival.Heard());
    }

    [Theory]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("""{"rank":6,"rank":7}""")]
    public void SoIsATextThatIsNoTeam(string pbm) =>
        Assert.Equal(ApiInfoCode.BadRequest, Me.Pvp.Ask(ApiPaths.PVP_FIND_FRIEND, new { playerId = Me.Id, pbm }).Code);

    [Fact]
    public void OthersHearOfItWhatTheStoreHoldsWhateverTheTextSays()
    {
        // The leader gets a disc in the store, so that the empty list of discs sent below differs
        // from what is stored.
        Change(player =>
        {
            var disc = Server.Get<UnitBox>().AddDisc(player, 20001);
            disc.UnitId = PvpProfiles.TeamOf(player)[0].Id;
            disc.Slot = 1;
        });
        var rival = Another();
        var stored = Me.Team();
        var sent = Me.Team();
        // Which units take part is the client's choice, so the unit is left out of both.
        // Everything else the rival sees must come from the store, and even a text in place of a
        // number does not get the team refused.
        stored["unit_data"]!.AsArray().RemoveAt(1);
        sent["unit_data"]!.AsArray().RemoveAt(1);
        sent["name"] = "ミケ";
        sent["rank"] = 99;
        sent["totalWins"] = "many";
        sent["attack"] = 1;
        var leader = sent["unit_data"]![0]!;
        leader["lv"] = 90;
        leader["mUnitId"] = 200713;
        leader["discs"] = new JsonArray();
        rival.FindRival();
        Me.FindRival(team: sent);

        Assert.Equal(["RivalFound"], rival.Heard());
        Assert.Equal(stored.ToJsonString(), rival.Rivals.Single().ToJsonString());
    }

    [Fact]
    public void MatchesNeedTheRankAndTheMarkOfTheLogin()
    {
        var request = new { playerId = Me.Id, hard = 1, pbm = Me.Team().ToJsonString() };
        // The player's id is not enough: it is refused from a client that has not logged in, and
        // from another player's connection.
        Assert.Equal(ApiInfoCode.NotAllowed, new BareClient(Server).Ask(ApiPaths.PVP_FIND_RIVAL, request).Code);
        Assert.Equal(ApiInfoCode.NotAllowed, Another().Pvp.Ask(ApiPaths.PVP_FIND_RIVAL, request).Code);

        Change(player => player.Rank = 5);
        Assert.Equal(ApiInfoCode.NotNow, Me.FindRival());
    }
}
