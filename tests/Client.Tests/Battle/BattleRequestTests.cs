/*
 * Runs arena fights and PVP matches on a headless battle while the test plays the server. Pvp.Push
 * delivers a message of the match and Main.Reply answers a report of the end, while both
 * connections keep the requests that the client has sent. JoinMatch sets up two against two and
 * TakeATurn plays one action of the player, after which the tests end the fight by force and look
 * at the requests and the ending.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>Tests what arena fights and PVP matches send over their connections, and what the answers lead to.</summary>
public sealed class BattleRequestTests : NetTest
{
    public BattleRequestTests()
    {
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn(7);
    }

    [Fact]
    public void AMatchOfTwoAgainstTwoIsPlayedOverTheConnections()
    {
        using var battle = JoinMatch();
        Pvp.Push("""{"type":7,"content":""}""");
        TakeATurn(battle);
        battle.Manager.WinFinishBattle();
        battle.Until(() => Main.Requests.Count > 0, seconds: 10);
        Main.Reply("""{"pvpResult":{"winTag":1,"pvpCoin":30,"redWhiteWinPT":0}}""");
        Settle();

        Assert.Equal(
            ["/PVP/ready2Battle", "/PVP/addBattleQueue", "/PVP/sendBattleInstruct", "/PVP/battleCancel"],
            Pvp.Requests.Select(request => request.Path));
        Assert.Equal("""{"playerId":7,"redisKey":"room"}""", Pvp.Requests[0].Parameters.ToJsonString());
        Assert.Equal(["senderId", "redisKey", "battleInstruct"], Pvp.Requests[2].Parameters.Select(parameter => parameter.Key));
        Assert.Equal("/pvp/end", Main.Requests[0].Path);
        // The text goes on with the stations, which aren't compared here.
        Assert.StartsWith("""{"playerId":7,"isWin":1,"stations":""", Main.Requests[0].Parameters.Text("battleInfo"));
        Assert.Equal(30, PVPBattleResultManager.GetInstance().resultData!.pvpCoin);
        Assert.Equal(new BattleEnding(BattleEndingKind.PvpResult, IsWin: true), ((SilentCanvas)battle.Hud.Canvas).Ending);
    }

    [Fact]
    public void AMatchsResultIsReportedUntilItIsDecidedAndShownAsTheServerHasRecordedIt()
    {
        using var battle = JoinMatch();
        Pvp.Push("""{"type":7,"content":""}""");
        TakeATurn(battle);
        battle.Manager.WinFinishBattle();
        battle.Until(() => Main.Requests.Count == 1, seconds: 10);
        Main.Reply("""{"code":"918"}""");
        // The test does nothing between the two reports: after the answer above, the client has to
        // ask again by itself within two seconds.
        battle.Until(() => Main.Requests.Count == 2, seconds: 2);
        Main.Reply("""{"pvpResult":{"winTag":2,"pvpCoin":10,"redWhiteWinPT":0}}""");
        Settle();

        // WinFinishBattle made this a win on the client, but the second answer says otherwise, and
        // that is what must be shown.
        Assert.Equal(new BattleEnding(BattleEndingKind.PvpResult, IsWin: false), ((SilentCanvas)battle.Hud.Canvas).Ending);
        Assert.True(PVPBattleResultManager.GetInstance().IsDraw);
    }

    [Theory]
    [InlineData("""{"result":{"gainArenaExp":12,"currentExp":12,"nextNeedExp":100,"arenaClass":1,"upgrade":false}}""", 12)]
    [InlineData("{}", 0)]
    [InlineData("""{"code":"973"}""", null)]
    public void TheArenasEndIsReportedAndLeadsToTheResultOrToABox(string answer, int? points)
    {
        BattleSetUp.Arena(BattleSetUp.StartingTeam(level: 30), BattleSetUp.TeamOf(2, 1, [BattleSetUp.Chirin]));
        using var battle = new HeadlessBattle(Host);
        battle.Play();
        Settle();
        Main.Reply(answer);
        Settle();

        var report = Assert.Single(Main.Requests);
        Assert.Equal(("/arena/battleEnd", 1), (report.Path, report.Parameters.Int("battleResult")));
        // A missing result also gives null here, so the row with null demands that there is no
        // result, while the row with 0 demands one without points. An empty answer thus still
        // leads to an ending, and the one with a code to a box.
        Assert.Equal(points, ArenaManager.GetInstance().resultData?.gainArenaExp);
        Assert.Equal(points is null, ((SilentCanvas)battle.Hud.Canvas).Ending is null);
        Assert.Equal(points is null ? 1 : 0, Boxes.Count);
    }

    private static JsonObject TeamTextOf(int playerId)
    {
        var team = JsonNode.Parse(BattlePVPQuestData.PVPpbm(BattleSetUp.TeamOf(playerId, 1, [BattleSetUp.Chirin])))!.AsObject();
        team["playerId"] = playerId;
        return team;
    }

    private HeadlessBattle JoinMatch()
    {
        var partner = new PVPUserData { redisKey = "room", onlyIdKey = "match" };
        partner.Decode(TeamTextOf(8));
        // Opponents travel as JSON texts inside the array, whereas the partner above is decoded
        // from the object itself.
        var opponents = new JsonArray(TeamTextOf(2).ToJsonString(), TeamTextOf(3).ToJsonString());
        BattleData.GetInstance().PVPDecode(opponents, BattleSetUp.StartingTeam(), partner, []);
        return new HeadlessBattle(Host).Until(() => Pvp.Requests.Count > 0, seconds: 5);
    }

    private void TakeATurn(HeadlessBattle battle)
    {
        // A skill can be used only once a hero has its turn to choose. The client's request must
        // then go out before the push below grants it, hence the Settle in between.
        battle.Until(() => battle.Manager.Queue!.GetContextHero() is not null, seconds: 5);
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, null);
        Settle();
        Pvp.Push("""{"type":8,"content":""}""");
        Settle();
    }
}
