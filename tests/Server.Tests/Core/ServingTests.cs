using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

public sealed class ServingTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Log.Errors);
    }

    [Theory]
    [InlineData("/gacha/nothing", "900")]
    [InlineData("/PLAYER/checkName", "900")]
    [InlineData("/player/checkName", "901")]
    [InlineData("/player/updateGuideStep", "902")]
    [InlineData("/player/switchStatus", null)]
    [InlineData("/PVP/ready2Battle", null)]
    public void ARequestThatCannotBeServedIsAnsweredOnceUnlessItIsOneWay(string path, string? code) =>
        Assert.Equal(code, new BareClient(server).Send(BareClient.Request(path)).SingleOrDefault()?.Code);

    [Fact]
    public void WithoutALoginOnlyTheOpenPathsAreServed()
    {
        var stored = server.Fingerprint();
        foreach (var path in PathsToForge.All.Except(OpenPaths.All))
        {
            var reply = new BareClient(server).Send(BareClient.Request(path, new { playerId = 100001 })).SingleOrDefault();
            var isTurnedAway = ApiPaths.ConnectionOf(path) == ConnectionKind.Chat && (int?)reply?.Answer["result"] == 1;
            var isRefused = reply?.Code is null or "901" or "902" || !server.Serves(path);
            Assert.True(isRefused || isTurnedAway, $"{path} answers {reply?.Code}");
        }

        Assert.Equal(stored, server.Fingerprint());
    }

    [Fact]
    public void NobodyActsUnderAnotherPlayersId()
    {
        BareClient sora = new(server), kai = new(server);
        sora.Join("ソラ");
        kai.Join("カイ");

        var forged = new { playerId = $"{sora.PlayerId}", tutorialStep = 7 };
        Assert.Equal("902", kai.Ask(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, forged).Code);
        Assert.Equal("902", kai.Ask(ApiPaths.SNS_BAND, new { playerId = sora.PlayerId, snsType = 1, snsId = "x" }).Code);
        Assert.Equal("097", kai.LogIn(sora.PlayerId, kai.AccountCode).Code);
        Assert.Equal(0, (int)sora.LogIn(sora.PlayerId, sora.AccountCode).Player["guideTutorialStep"]!);
    }

    [Fact]
    public void ARequestSentAgainGetsItsFirstAnswerBesideThePresentStateAndChangesNothing()
    {
        var client = new BareClient(server);
        client.Join();
        var first = BareClient.Request(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, new { tutorialStep = 1 });
        var reply = client.Ask(first);
        client.Ask(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, new { tutorialStep = 2 });

        server.Restart();
        var again = new BareClient(server);
        Assert.Equal("902", again.Ask(first).Code);
        again.LogIn(client.PlayerId, client.AccountCode);

        var repeated = again.Ask(first);
        Assert.True(JsonNode.DeepEquals(reply.Answer, repeated.Answer));
        Assert.Equal((1, 2), ((int)reply.Player["guideTutorialStep"]!, (int)repeated.Player["guideTutorialStep"]!));
        Assert.Equal(2, (int)again.LogIn(client.PlayerId, client.AccountCode).Player["guideTutorialStep"]!);
    }

    [Fact]
    public void EachPlayersLatestRepliesAreKeptHoweverManyCameBefore()
    {
        BareClient sora = new(server), kai = new(server);
        sora.Join("ソラ");
        kai.Join("カイ");
        var saves = Enumerable.Range(1, 100)
            .Select(tutorialStep => BareClient.Request(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, new { tutorialStep })).ToList();
        saves.ForEach(save => sora.Ask(save));
        saves.ForEach(save => Assert.Equal(kai.PlayerId, (int)kai.Ask(save).Player["playerId"]!));

        saves[70..^1].ForEach(save => sora.Ask(save));
        Assert.Equal(100, (int)sora.LogIn(sora.PlayerId, sora.AccountCode).Player["guideTutorialStep"]!);
    }

    [Fact]
    public void ARefusalHalfwayLeavesNothingBehind()
    {
        var client = new BareClient(server);
        Assert.Equal("901", client.Ask(ApiPaths.PLAYER_REGISTER, new { name = "ソラ", gender = 1, platform = "x" }).Code);
        Assert.Equal(100001, (int)client.Join("ソラ").Player["playerId"]!);
    }

    [Fact]
    public void TheLoginOfAPlayerWithFullBoxesFitsAFrame()
    {
        var client = new BareClient(server);
        client.Join();
        var random = new Random(1);
        server.Change(client.PlayerId, player =>
        {
            while (player.Units.Count < Player.MaxUnits)
            {
                var (id, master) = (player.Units[^1].Id + random.Next(1, 50), 100711 + 100 * random.Next(120));
                var (level, experience) = (random.Next(90), random.Next(200_000));
                player.Units.Add(new() { Id = id, MasterId = master, Level = level, Experience = experience });
            }

            while (player.Discs.Count < Player.MaxDiscs)
            {
                var last = player.Discs[^1];
                var (id, created) = (last.Id + random.Next(1, 50), last.Created + random.Next());
                player.Discs.Add(new() { Id = id, MasterId = 20001 + random.Next(20), Created = created });
            }
        });

        var update = client.LogIn(client.PlayerId, client.AccountCode).Update;
        Assert.Equal((2000, 2000), (update["playerUnits"]!.AsArray().Count, update["playerDiscs"]!.AsArray().Count));
    }

    [Fact]
    public void NoParametersMakeAHandlerFail()
    {
        string[] keys =
        [
            "name", "platform", "deviceToken", "gender", "snsType", "snsId", "iconUrl", "verificationCode", "status", "token",
            "leadCode", "queryFlag", "tutorialStep", "tutorialInfo", "questId", "units", "difficulty", "dungeonType", "friendId",
            "deadMembers", "allMembers", "killDetail", "fitSkillNum", "discId",
        ];
        string[] values =
        [
            "0", "1", "2", "-1", "110101", "2147483647", "1e99", "0.5", "true", "null", "[]", "{}", "\"\"", "\"1\"", "\"'; --\"",
            "\"100001,100002,\"", "\"100001,100001\"", "\"1:0,3:99\"", "\"-1:-1\"", "\":\"", "\"\\u0000\"", "\"[,]\"",
        ];
        var random = new Random(2);
        var client = new BareClient(server);
        client.Join();

        for (var round = 0; round < 100; round++)
        {
            foreach (var path in PathsToForge.All)
            {
                var request = BareClient.Request(path);
                foreach (var key in keys) request.Parameters[key] = JsonNode.Parse(values[random.Next(values.Length)]);
                Assert.Equal(ApiPaths.IsAnswered(path) ? 1 : 0, client.Send(request).Count);
            }
        }
    }
}
