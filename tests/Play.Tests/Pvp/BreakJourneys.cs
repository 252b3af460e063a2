using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>A player whose lines break, or whose machine sleeps, in the midst of something with others.</summary>
public sealed class BreakJourneys
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADuelGoesOnAndBothSeeTheSameEnd(bool sleeps) => PlayADuel(game =>
    {
        foreach (var seconds in (double[])[3, 0.1, 10])
        {
            game.Wait(seconds);
            game.Line.Break(sleeps ? null : ServiceConfigUtil.Addresses.Pvp);
            if (sleeps) game.Sleep(60);
        }
    });

    /// <summary>The new line breaks too, before the two ends have agreed on what each has missed.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADuelGoesOnThoughTheLineBreaksAgainAtOnce(bool hasServerHeard) => PlayADuel(game =>
    {
        game.Wait(5);
        var greetings = 0;
        game.Line.Wiretap = (request, _) =>
        {
            if (request.Path != ApiPaths.PVP_RESUME || ++greetings > 2) return;
            if (hasServerHeard) game.Line.Mishaps[request.Path] = Mishap.Lost;
            else game.Line.Break(ServiceConfigUtil.Addresses.Pvp);
        };
        for (var seconds = 0; seconds < 3; seconds++)
        {
            game.Line.Break(ServiceConfigUtil.Addresses.Pvp);
            game.Wait(1);
        }

        Assert.True(greetings > 2);
    });

    /// <summary>Its clock would be late for the whole duel, and the rival would get every command too late.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHearsOfADuelsStartSecondsLateSeesTheSameEnd(bool standsStill) => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        rival.StandStill(() =>
        {
            game.WaitUntil(() => BattleManage.GetInstance() is PVPBattleManage { AwaitedOthersSince: not null });
            game.Wait(0.1);
        });
        if (standsStill)
        {
            game.StandStill(8);
        }
        else
        {
            game.Line.State = LineState.LosingReplies;
            game.Wait(8);
            game.Line.Mend();
        }

        game.PlayAlong();
        rival.Do(other => other.PlayAlong());
        game.SeeTheSameEnd(rival);
    });

    [Fact]
    public void ASearchStillFindsSomebody() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("btnNormal");
        game.Wait(1);
        game.Line.Break();
        game.Sleep(60);
        game.PlayAlong();
    });

    [Fact]
    public void ALineThatBreaksWhileItOpensHoldsNoSearchUp() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        ConnectService.CreatePVPConnection();
        game.Line.Break(ServiceConfigUtil.Addresses.Pvp);
        game.Tap("btnNormal");
        game.PlayAlong();
        game.ExpectErrors("CreatePVPConnection");
    });

    [Fact]
    public void AnInvitationIsStillOpenAndAnswered() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var partner = game.InviteAFriend();
        game.Wait(1);
        game.Line.Break();
        game.Sleep(60);
        game.Wait(2);

        partner.Do(other => other.Tap("acceptBtn"));
        game.GetReady();
        partner.Do(other => other.GetReady());
        game.PlayAlong();
    });

    [Fact]
    public void WhoIsAwayForTooLongHearsThatItHasEnded() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("btnNormal");
        game.PlayAlong();
        game.Line.State = LineState.Cut;
        game.Wait(15);
        game.Line.State = LineState.Working;
        game.WaitForBox("wangluocuowu");
        game.Host.Errors.Clear();
    });

    [Fact]
    public void WhenTheServerDiesOneBoxSaysItAndNothingIsTriedBehindIt() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("btnNormal");
        game.PlayAlong();
        game.Server.Kill();
        game.WaitForBox("wangluocuowu");
        game.ExpectErrors("The server closed the connection");
        game.Wait(2);
        game.Server.Start();
        game.Wait(2);
        game.DemandCleanLog();

        game.Answer("wangluocuowu");
        game.StartAsReturningPlayer();
    });

    /// <summary>Alone behind the box, the game would fight on to an end that nobody else has seen.</summary>
    [Fact]
    public void AMatchOfPairsThatTheServersDeathHasEndedCountsForNothing() => Journey.Play(game =>
    {
        game.StartAt("pvp-pair");
        game.GetReady();
        game.PlayAlong();
        game.Server.Kill();
        game.WaitForBox("wangluocuowu");
        game.Wait(110);
        game.Server.Start();
        game.Host.Errors.Clear();
        game.Answer("wangluocuowu");
        game.StartAsReturningPlayer();
        game.WaitForText(LanguageManager.Get("lastMatchStopped", "対バン 2対2"));

        var ever = game.Server.Read(game.Account.PlayerId, player => player.State<PvpRecord>().Ever);
        Assert.Equal((4, 2), (ever.Wins, ever.Defeats));
    });

    /// <summary>Two players fight to the end, whatever befalls the line of one of them.</summary>
    private static void PlayADuel(Action<Journey> breakTheLine) => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        game.PlayAlong();
        rival.Do(other => other.PlayAlong());
        breakTheLine(game);
        game.SeeTheSameEnd(rival);
    });
}
