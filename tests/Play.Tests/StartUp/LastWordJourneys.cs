using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// A message that ends the game, as before maintenance, appears in front of everything and stays until it can have been read.
/// </summary>
public sealed class LastWordJourneys
{
    private const string Maintenance = "fuwuqiweihule", Elsewhere = "gaizhanghaozaiqitadifangdenglu";

    // These stops have something open that could hide the message, such as a question, a guide's page, a scene, a film, the
    // store or a loading screen.
    [Theory]
    [InlineData("home")]
    [InlineData("gacha-question")]
    [InlineData("pages-shop")]
    [InlineData("story-choice")]
    [InlineData("unit-evolve-show")]
    [InlineData("shop-store")]
    [InlineData("battle-close")]
    [InlineData("pvp-title")]
    public void MaintenanceIsToldWhereverThePlayerIs(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var start = game.Server.Now.AddSeconds(7);
        game.Server.Announce(new Maintenance { Start = start, End = start.AddHours(1) });

        game.WaitForText(LanguageManager.Get(Maintenance));
        game.WaitForControl("MessageBox/enterBtn");
        game.Wait(2.5);
        Assert.True(game.CanTap("MessageBox/enterBtn"));
        game.WaitForControl("btnLogo");
        Assert.True(game.Server.Now < start);
        game.SkipLogo();
        game.WaitFor<MaintainMessageBox>();
    });

    // The player is at the title, or without a line, when the maintenance is announced.
    [Theory]
    [InlineData("title", 60)]
    [InlineData("title", -60)]
    [InlineData("home", 60)]
    public void MissedNewsOfMaintenanceIsToldAfterTheLogin(string stop, int secondsAhead) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var start = game.Server.Now.AddSeconds(secondsAhead);
        if (stop == "home") game.Line.State = LineState.Cut;
        game.Server.Announce(new Maintenance { Start = start, End = start.AddHours(1) });
        if (stop == "home") game.SleepWhileTheLineBreaks(30);
        else game.Tap("btnStory");

        // The announcement itself doesn't come any more, or else every login would show it again.
        game.Meanwhile = () => Assert.False(game.Shows(new Maintenance().Message));
        game.WaitForText(LanguageManager.Get(Maintenance), seconds: 90);
        game.Meanwhile = null;
        game.Answer(Maintenance);
        game.SkipLogo();
        game.WaitFor<MaintainMessageBox>();
    });

    // Before each tap the pointer comes from elsewhere, as it does in a fight.
    [Theory]
    [InlineData("battle-hud", Key.Escape)]
    [InlineData("battle-hud", Key.Enter)]
    [InlineData("gacha-question", Key.Escape)]
    [InlineData("gacha-question", null)]
    public void AnImpatientPlayerCannotCloseTheMessageBeforeItCanBeRead(string stop, Key? key) => Journey.Play(game =>
    {
        game.StartAt(stop);
        using var newest = game.Server.PlayElsewhere(game.Account, WayIn.Sns);
        game.WaitForText(LanguageManager.Get(Elsewhere));
        var since = Clock.RealTime;
        while (Device.IsPlaying)
        {
            if (key is { } pressed) game.Press(pressed);
            else game.TapAt(game.Find<MessageBox>()!.enterBtn.Transform.ScreenRect.Centre);
            game.Wait(0.1);
        }

        Assert.InRange(Clock.RealTime - since, Sight.SecondsToRead, 2.5);
    });
}
