/*
 * Checks how a start reacts to the maintenance document and how a running game reacts to
 * maintenance announced at the server. Forged documents go into game.Line.Forged under
 * ServiceConfigUtil.maintainUrl and must be there before the start or the retry that is to read
 * them. Document builds the well-formed ones, and the test then waits for the box, title or screen
 * that has to follow.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The document that the game reads at its start: maintenance, and newer versions of program and content.</summary>
public sealed class MaintenanceDocumentTests
{
    [Fact]
    public void AMalformedDocumentCountsAsAFailedFetch() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Line.Forged[ServiceConfigUtil.maintainUrl] = "";
        GameInitialization.Restart();
        game.SkipLogo();
        string[] malformed =
        [
            "<html>Wi-Fi</html>", "[]", "null", """{"is_maintenance":0}""", Document("121"), Document("121.x"),
            Document(@"\ud800"), Document("121.1", ""","startTime":{}"""),
            Document("121.1", ""","endTime":9000000000000000000"""),
        ];
        // Each round waits for the box that the text before it caused, lays out the next text and
        // taps to fetch again. The text set before the restart serves the first round, and the
        // last of the list needs the extra wait after the loop.
        foreach (var text in malformed)
        {
            game.WaitForBox("wangluocuowu");
            game.Line.Forged[ServiceConfigUtil.maintainUrl] = text;
            game.Tap("enterBtn");
        }
        game.WaitForBox("wangluocuowu");

        game.Line.Forged.Clear();
        game.Tap("enterBtn");
        game.WaitForTitle();
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewerProgramSendsThePlayerToTheStore(bool byBackKey) => Journey.Play(game =>
    {
        // Here the number before the point is raised, 122 instead of 121, and the game asks for a
        // new program. A higher number after the point, as in 121.99999999999, leads to the box
        // for new resources instead.
        game.Line.Forged[ServiceConfigUtil.maintainUrl] = Document("122.1");
        game.SkipLogo();
        game.AcceptTerms();
        game.WaitForBox("geng_xin_app");
        Assert.True(Device.IsPlaying);

        if (byBackKey) game.PressBack();
        else game.Tap("enterBtn");

        Assert.Single(game.Host.Log, entry => entry.Text.StartsWith("Open http") && entry.Text.EndsWith("update.html"));
        Assert.False(Device.IsPlaying);
    });

    [Fact]
    public void AnOptionalUpdateStopsTheStartLikeARequiredOne() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        GlobalManager.GetInstance().gameVersion.appOptionalUpdate = true;
        var start = GameInitialization.GetInstance()!.Owner.Add<GameInitializationLogic>();
        // The added logic object is set to Wait and its version check called by hand, so the flag
        // set above decides the outcome and no document is needed.
        start.step = GameInitStep.Wait;
        start.CheckVersion();
        game.WaitForBox("geng_xin_app");
    });

    [Fact]
    public void NewResourcesAreAnnouncedOnceAndTheBackKeyFetchesThemToo() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Line.Forged[ServiceConfigUtil.maintainUrl] = Document("121.99999999999");
        GameInitialization.Restart();
        game.SkipLogo();
        game.WaitForBox("geng_xin_ziyuan");
        game.PressBack();
        game.WaitForTitle();
        game.WaitForText("Ver.121.99999999999");

        // The same document is still forged, so this start meets 121.99999999999 as the version it
        // already has and must reach home without the box.
        GameInitialization.Restart();
        game.StartAsReturningPlayer();
    });

    [Fact]
    public void MaintenanceAnnouncedInPlayIsToldAndEndsTheSessionEvenUnanswered() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var start = game.Server.Now.AddSeconds(40);
        var window = new Maintenance { Message = "まもなく点検します", Start = start, End = start.AddHours(1) };
        game.Server.Announce(window);
        game.WaitFor<NoticeScroll>();
        game.Wait(5);
        Assert.True(GlobalManager.GetInstance().isServerMaintainPre);
        game.WaitUntil(() => game.Find<NoticeScroll>() == null);

        game.WaitForBox("fuwuqiweihule");
        // The box has to come 3 to 6 seconds before the maintenance, which is 34 to 37 seconds
        // after an announcement made 40 seconds ahead.
        Assert.InRange((start - game.Server.Now).TotalSeconds, 3, 6);
        game.PressBack();
        game.WaitFor<LogoManager>(seconds: 5);

        game.Server.Announce(window with { InForce = true });
        game.SkipLogo();
        game.WaitFor<MaintainMessageBox>();
    });

    [Fact]
    public void MaintenanceKnownAtTheStartEndsTheSessionWithoutAPush() => Journey.Play(game =>
    {
        var start = game.Server.Now.AddSeconds(200);
        game.Server.Announce(new Maintenance { Start = start, End = start.AddHours(1) });
        game.StartAs(Prepared.PastTutorial);
        // Waits until 7 seconds are left, whatever the login took: with 180 seconds to go it waits
        // 173. The box must not be there yet.
        game.Wait((start - game.Server.Now).TotalSeconds - 7);
        Assert.Null(game.Find<MessageBox>());

        game.Answer("fuwuqiweihule");
        game.SkipLogo();

        game.WaitFor<MaintainMessageBox>();
        Assert.True(game.Server.Now < start);
    });

    private static string Document(string version, string more = "") =>
        $$"""{"is_maintenance":0,"is_debug":0,"maintenanceStr":"","version":"{{version}}"{{more}}}""";
}
