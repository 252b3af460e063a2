/*
 * Sends single requests to a fresh server and checks refusals, repeats, limits and odd parameters.
 * Each test makes its own clients, and compares replies with what the server holds afterwards, by
 * a new login or by the fingerprint of its storage. Dispose adds a check to all the tests: the
 * server must have logged no error. A test can therefore fail there although its own assertions
 * held.
 */
using System.Text.Json.Nodes;
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>How requests are served: which are refused, and what happens to those that come again.</summary>
public sealed class ServingTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose()
    {
        // Disposed before the log is read, so that an error logged while shutting down counts too.
        server.Dispose();
        Assert.Empty(server.Log.Errors);
    }

    /// <summary>
    /// The client is not logged in. A null code stands for no reply at all, as on one-way paths,
    /// and SingleOrDefault throws if more than one comes. The two forms of checkName show that the
    /// case of a path matters.
    /// </summary>
    [Theory]
    [InlineData("/gacha/nothing", NotOffered)]
    [InlineData("/PLAYER/checkName", NotOffered)]
    [InlineData("/player/checkName", BadRequest)]
    [InlineData("/player/updateGuideStep", NotAllowed)]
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
            // A path that this server does not serve is skipped only after it was sent, so the
            // fingerprint at the end covers it as well.
            if (!server.Serves(path)) continue;

            // The chat refuses with a result in place of a code.
            var isRefused = reply?.Code is null or BadRequest or NotAllowed;
            var isTurnedAway = ApiPaths.ConnectionOf(path) == ConnectionKind.Chat
                && (int?)reply?.Answer["result"] == (int)JoinResult.Failed;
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

        // The id goes as a text here and as a number in the next request, since both forms must be
        // compared with the caller's own.
        var forged = new { playerId = $"{sora.PlayerId}", tutorialStep = 7 };
        Assert.Equal(NotAllowed, kai.Ask(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, forged).Code);
        Assert.Equal(NotAllowed, kai.Ask(ApiPaths.SNS_BAND, new { playerId = sora.PlayerId, snsType = 1, snsId = "x" }).Code);
        Assert.Equal(UnknownAccount, kai.LogIn(sora.PlayerId, kai.AccountCode).Code);
        Assert.Equal(0, (int)sora.LogIn(sora.PlayerId, sora.AccountCode).Player["guideTutorialStep"]!);
    }

    /// <summary>
    /// The steps are 1, then 2, then the first request again. Its Answer must equal the first one,
    /// while the player's section shows the present 2 where the first reply showed 1. The try
    /// before the login is refused, and that refusal must not become the request's kept answer.
    /// </summary>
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
        Assert.Equal(NotAllowed, again.Ask(first).Code);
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
        // Kai sends the very requests that Sora has sent. Getting his own id back shows that kept
        // replies belong to a player and are not found by the request alone.
        saves.ForEach(save => Assert.Equal(kai.PlayerId, (int)kai.Ask(save).Player["playerId"]!));

        // Repeats steps 71 to 99. Were one of them done again, the step would fall below 100. The
        // last request is left out because repeating it could set 100 again and hide that.
        saves[70..^1].ForEach(save => sora.Ask(save));
        Assert.Equal(100, (int)sora.LogIn(sora.PlayerId, sora.AccountCode).Player["guideTutorialStep"]!);
    }

    [Fact]
    public void ARefusalHalfwayLeavesNothingBehind()
    {
        var client = new BareClient(server);
        Assert.Equal(BadRequest, client.Ask(ApiPaths.PLAYER_REGISTER, new { name = "ソラ", gender = 1, platform = "x" }).Code);
        // Gets the first id, 100001, so the refused registration has used up neither a player nor
        // a number.
        Assert.Equal(100001, (int)client.Join("ソラ").Player["playerId"]!);
    }

    [Fact]
    public void TheLoginOfAPlayerWithFullBoxesFitsAFrame()
    {
        var client = new BareClient(server);
        client.Join();
        // A fixed seed gives the same boxes, and so a login of the same size, on each run.
        var random = new Random(1);
        server.Change(client.PlayerId, player =>
        {
            while (player.Units.Count < Player.MaxUnits)
            {
                // Ids grow by 1 to 49 from the last unit's, which keeps them unique and rising.
                // This needs a unit to start from, which a joined player has.
                player.Units.Add(new OwnedUnit
                {
                    Id = player.Units[^1].Id + random.Next(1, 50), MasterId = 100711 + 100 * random.Next(120),
                    Level = random.Next(90), Experience = random.Next(200_000),
                });
            }

            while (player.Discs.Count < Player.MaxDiscs)
            {
                var last = player.Discs[^1];
                player.Discs.Add(new OwnedDisc
                {
                    Id = last.Id + random.Next(1, 50), Created = last.Created + random.Next(), MasterId = 20001 + random.Next(20),
                });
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
        // These are JSON texts, so 1 is a number and "1" in its own quotes a string, while null
        // gives a parameter that is present without a value.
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
                // Parsed anew each time, because a JsonNode can have only one parent. The fixed
                // seed above makes a failing mix come again.
                foreach (var key in keys) request.Parameters[key] = JsonNode.Parse(values[random.Next(values.Length)]);
                // Counts the replies without looking at their codes, as a refusal is fine here.
                // Errors logged by handlers come to light in Dispose.
                Assert.Equal(ApiPaths.IsAnswered(path) ? 1 : 0, client.Send(request).Count);
            }
        }
    }
}
