/*
 * Takes a new player through the tutorial by requests and compares what the client is told with
 * what the server stores. Save sends a step, Standing reads the answer, and Look examines the
 * stored player. Each test gets its own server and client, since xUnit makes a new instance of the
 * class for each.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>The tutorial's steps, which go down from 511; 999 is its end.</summary>
public sealed class TutorialTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly BareClient client;

    public TutorialTests() => client = new BareClient(server);

    public void Dispose() => server.Dispose();

    [Fact]
    public void ANewPlayerHasTheWholeTutorialAheadAndNoQuestTeam()
    {
        var login = client.Join(skipsTutorial: false);

        Assert.Equal((511, 0, 0), Standing(login.Player));
        Look(player => Assert.Equal([TeamKind.Pvp, TeamKind.Arena], player.Teams.Select(team => team.Kind)));
    }

    [Fact]
    public void TheLastStepWelcomesOnceAndCannotBeTakenBack()
    {
        client.Join(skipsTutorial: false);
        Assert.Equal((509, 0, 0), Standing(Save(509).Player));
        Assert.Equal((505, 0, 0), Standing(Save(505).Player));
        // Steps count down, so 509 after 505 would be a step back, and the stored step stays at
        // 505.
        Save(509);
        Look(player => Assert.Equal(505, player.State<TutorialProgress>().Step));

        Assert.Equal((999, 1, server.Now.ToUnixTimeMilliseconds()), Standing(Save(999).Player));
        // After the end, neither an earlier step nor a second 999 may change the step or send the
        // gifts again.
        Save(511);
        Save(999);

        Look(player =>
        {
            var letters = player.State<MailBox>().Mails.Where(mail => mail.Kind == MailKind.System);
            Assert.Equal([Gift.Crystals(1500), Gift.Gold(20000)], letters.Select(mail => mail.Gift));
            // The quest team, which a new player lacks, is there with three members once the
            // tutorial has ended.
            Assert.Equal((999, 3), (player.State<TutorialProgress>().Step, player.DefaultTeam(TeamKind.Quest)!.Members.Count()));
        });
    }

    [Fact]
    public void ASaveThatKnowsNoTutorialIsNotThrownIntoOne()
    {
        client.Join();
        // Taking the state away makes the player look like one from a save without a tutorial; the
        // next login must report it as ended.
        server.Change(client.PlayerId, player => player.Set<TutorialProgress>(null));

        Assert.Equal(999, Standing(client.LogIn(client.PlayerId, client.AccountCode).Player).Step);
    }

    // How far the player is told to be in the tutorial, whether its gift has come, and when it ended.
    private static (int Step, int IsReceived, long End) Standing(JsonNode player) =>
        ((int)player["tutorialStep"]!, (int)player["isReceiveTutorial"]!, (long)player["tutorialEndTime"]!);

    private Reply Save(int step) => client.Ask(ApiPaths.SET_TUTOTIAL_STEP_VALUE, new { tutorialStep = step });

    // Checks something of the player on the server.
    private void Look(Action<Player> look) => server.Change(client.PlayerId, look);
}
