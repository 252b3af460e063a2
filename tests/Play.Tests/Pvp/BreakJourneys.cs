/*
 * Puts live matches through sleeps, broken connections, stalled or killed programs and a dead
 * server, and checks who wins and what the server books. The faults are timed against a running
 * match or an open invitation, so a test first brings both sides to that point with calls such as
 * MeetARival, InviteAFriend and PlayAlong, and only then sleeps, breaks or kills. The record
 * checks build on a player who starts with 4 wins and 2 defeats: a lost match gives (4, 3), a won
 * one (5, 2), and one that counts for nothing (4, 2).
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>What a live match comes to when a machine sleeps, a line ends, or a program dies.</summary>
public sealed class BreakJourneys
{
    [Fact]
    public void ASleepOfTheMachineGoesUnnoticedInADuel() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        game.PlayAlong();
        rival.Do(other => other.PlayAlong());
        // The three sleeps hit one and the same duel, each after three more seconds of play, so
        // whatever a short sleep leaves behind is carried into the longer ones.
        foreach (var seconds in (double[])[3, 60, 600])
        {
            game.Wait(3);
            game.Sleep(seconds);
        }

        game.SeeTheSameEnd(rival);
    });

    // The program's clock must not stay late for the whole duel, or else every command would reach the rival too late.
    [Fact]
    public void AProgramThatStandsStillAsADuelBeginsSeesTheSameEnd() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        rival.StandStill(() =>
        {
            // AwaitedOthersSince turns non-null once this game is waiting for the other side,
            // which proves that the rival's standstill falls into the beginning of the duel.
            game.WaitUntil(() => BattleManage.GetInstance() is PVPBattleManage { AwaitedOthersSince: not null });
            game.Wait(0.1);
        });
        // This second standstill comes before either side plays along, so both programs have lost
        // time by the first command.
        game.StandStill(8);
        game.PlayAlong();
        rival.Do(other => other.PlayAlong());
        game.SeeTheSameEnd(rival);
    });

    [Fact]
    public void AnInvitationIsStillOpenAfterASleepAndAnswered() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var partner = game.InviteAFriend();
        game.Wait(1);
        // The inviter sleeps here, not the invited friend. The friend answers only after the
        // wake-up, so the invitation must have outlived the 60 seconds on both sides.
        game.Sleep(60);
        game.Wait(2);

        partner.Do(other => other.Tap("acceptBtn"));
        game.GetReady();
        partner.Do(other => other.GetReady());
        game.PlayAlong();
    });

    // Either only the match's connection breaks, or all connections do while the machine sleeps.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABrokenLineLosesTheDuelAndTheNextOneCanBegin(bool sleeps) => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        game.PlayAlong();
        rival.Do(other => other.PlayAlong());
        game.Wait(3);
        game.Line.Break(sleeps ? null : ServiceConfigUtil.Addresses.Pvp);
        if (sleeps) game.Sleep(60);

        game.Answer("pvpLetGo");
        // The rival is only waited for, not made to fight on: the broken line itself has to bring
        // their result within 10 seconds.
        rival.Do(other => other.WaitFor<PVPUI2v2BattleResultUI>(seconds: 10));
        Assert.True(rival.Get(other => other.HasWonMatch));
        // A second search straight from the duel screen shows that the lost match left nothing
        // behind that blocks the next one.
        game.Tap("btnNormal");
        game.PlayAlong();
    });

    [Fact]
    public void ABrokenLineLosesAMatchOfPairsAndThePartnerFightsOn() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var partner = game.InviteAFriend();
        partner.Do(other => other.Tap("acceptBtn"));
        partner.Do(other => other.GetReady());
        game.GetReady();
        game.PlayAlong();
        partner.Do(other => other.PlayAlong());
        game.Wait(3);
        game.Line.Break(ServiceConfigUtil.Addresses.Pvp);

        game.Answer("pvpCountsAsLost");
        // Unlike the rival in a duel, the partner has to fight to reach a result, because the
        // match goes on without this player.
        partner.Do(other => other.FightUntil<PVPUI2v2BattleResultUI>());
        Assert.Equal((4, 3), (EverOf(game).Wins, EverOf(game).Defeats));
    });

    // The line breaks as the player strikes the last blow. So the others never hear of it, and fight on.
    [Fact]
    public void AVictoryThatOnlyOneGameHasSeenIsNotShownAndTheMatchIsLost() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var partner = game.InviteAFriend();
        partner.Do(other => other.Tap("acceptBtn"));
        partner.Do(other => other.GetReady());
        game.GetReady();
        game.PlayAlong();
        partner.Do(other => other.PlayAlong());
        // The check is hooked in before the win, so a result screen that showed for even a single
        // frame would fail the test.
        game.EveryFrame(() => Assert.Null(game.Find<PVPUI2v2BattleResultUI>()));
        // No frame is waited for between the win and the break. With a Wait here, the others could
        // hear of the victory and the case would be a different one.
        BattleManage.GetInstance()!.WinFinishBattle();
        game.Line.Break(ServiceConfigUtil.Addresses.Pvp);

        game.Answer(ApiInfoCode.MatchForfeited);
        game.WaitFor<PVPUI2v2StandbyUI>();
        Assert.Equal((4, 3), (EverOf(game).Wins, EverOf(game).Defeats));
        partner.Do(other => other.FightUntil<PVPUI2v2BattleResultUI>());
    });

    // The last blow takes seconds to be shown, and the game reports the result only after that.
    [Fact]
    public void AGameThatIsKilledDuringTheLastBlowKeepsTheMatchsResult()
    {
        // Two games run one after the other on the same server and profile folder, which a single
        // Journey.Play would not give.
        using var installation = new Installation();
        var hasWon = false;
        var playerId = 0;
        using (Host.Interlude())
        {
            // Leaving the block disposes the game before the interlude ends. The values needed
            // later are therefore kept in variables outside it.
            using var game = new Journey(installation.Server, installation.ProfileFolder);
            game.StartAt("pvp-pair");
            playerId = game.Account.PlayerId;
            game.GetReady();
            game.PlayAlong();
            game.WaitUntil(() => BattleManage.GetInstance() is PVPBattleManage { Queue.IsASideDefeated: true }, seconds: 110);
            hasWon = BattleManage.GetInstance() is { IsVictoryDue: true };
            // Proves that the game dies after the decision but before its report, so the server
            // must come to the result without this player's word.
            Assert.Empty(game.Line.RequestsTo(ApiPaths.PVP_BATTLE_END));
        }

        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.Wait(1);
            Assert.False(game.Shows(LanguageManager.Get("lastFightLost", "対バン 2対2")));
        });
        var ever = installation.Server.Read(playerId, player => player.State<PvpRecord>().Ever);
        // The expected record follows the outcome seen just before the end: 5 wins and 2 defeats
        // after a victory, otherwise 4 and 3.
        Assert.Equal(hasWon ? (5, 2) : (4, 3), (ever.Wins, ever.Defeats));
    }

    [Fact]
    public void WhenTheServerDiesOneBoxSaysSoAndTheGameSendsNothingBehindIt() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("btnNormal");
        game.PlayAlong();
        game.Server.Kill();
        game.WaitForBox("wangluocuowu");
        game.ExpectErrors("The server closed the connection");
        game.Wait(2);
        // The server returns while the box is still open. Errors from the closed connection are
        // already accounted for, so a new log entry would come from what happened behind the box.
        game.Server.Start();
        game.Wait(2);
        game.DemandCleanLog();

        game.Answer("wangluocuowu");
        game.StartAsReturningPlayer();
    });

    // Behind the box the game fights on alone, to an end that nobody else sees.
    [Fact]
    public void AMatchOfPairsThatTheServersDeathHasEndedCountsForNothing() => Journey.Play(game =>
    {
        game.StartAt("pvp-pair");
        game.GetReady();
        game.PlayAlong();
        game.Server.Kill();
        game.WaitForBox("wangluocuowu");
        // As long as the limit that the test of the killed game sets for a side to fall, so the
        // lone fight has time to end while the server is down.
        game.Wait(110);
        game.Server.Start();
        game.Host.Errors.Clear();
        game.Answer("wangluocuowu");
        game.StartAsReturningPlayer();
        game.WaitForText(LanguageManager.Get("lastMatchStopped", "対バン 2対2"));

        Assert.Equal((4, 2), (EverOf(game).Wins, EverOf(game).Defeats));
    });

    /// <summary>
    /// Reads the server's own record rather than the copy in the game, so the check does not depend
    /// on what the client believes.
    /// </summary>
    private static MatchCounts EverOf(Journey game) =>
        game.Server.Read(game.Account.PlayerId, player => player.State<PvpRecord>().Ever);
}
