using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Maintenance ends a running game exactly when its next start would be told to wait.</summary>
public sealed class MaintenanceJourneys
{
    private const string Notice = "fuwuqiweihule";

    [Theory]
    [InlineData("title", -60, false)]
    [InlineData("home", -60, false)]
    [InlineData("battle-hud", null, true)]
    public void MaintenanceEndsTheGameAndItsNextStart(string stop, int? secondsAhead, bool isInForce) => Journey.Play(game =>
    {
        game.StartAt(stop);
        DateTimeOffset? start = secondsAhead is { } ahead ? game.Server.Now.AddSeconds(ahead) : null;
        game.Server.Announce(new Maintenance { InForce = isInForce, Start = start });
        if (stop == "title") game.Tap("btnStory");
        game.Answer(Notice);
        game.SkipLogo();
        game.WaitFor<MaintainMessageBox>();
    });

    // The game knows of the later maintenance from its start on, and looks up the earlier one in play.
    [Theory]
    [InlineData(200)]
    [InlineData(40)]
    public void MaintenanceThatIsCalledOffEndsNoGame(int secondsAhead) => Journey.Play(game =>
    {
        var window = new Maintenance { Start = game.Server.Now.AddSeconds(secondsAhead), End = game.Server.Now.AddHours(1) };
        if (secondsAhead > 180) game.Server.Announce(window);
        game.StartAs(Prepared.PastTutorial);
        game.Server.Announce(window);
        game.Wait(1);
        game.Server.Announce(new Maintenance());

        game.Meanwhile = () => Assert.False(game.IsAsked(Notice));
        game.WaitUntil(() => game.Server.Now > window.Start, seconds: 210);
        game.Tap("TaskBtn");
        game.WaitFor<MissionControl>();
    });
}
