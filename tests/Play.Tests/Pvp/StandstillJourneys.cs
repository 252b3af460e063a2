/*
 * Freezes a client, its rival or the server in the middle of a live match, and checks that the
 * players learn what became of it and can go on. StandStill holds a client while time passes,
 * whereas Wait lets it run. The text in "when" chooses how far the match gets before the freeze.
 * Steps of a second client run inside Do, so the order of the calls decides who acts first. The
 * last two tests silence the server instead and count the matches in its records.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>A program that stands still, as on a slow disk or a busy machine, while a live match goes its way.</summary>
public sealed class StandstillJourneys
{
    // The chat's connection breaks too. Its return must not hide what has become of the match.
    [Theory]
    [InlineData("searching", 45)]
    [InlineData("on the way in", 45)]
    [InlineData("on the way in", 70)]
    [InlineData("fighting", 12)]
    [InlineData("fighting", 70)]
    public void AMissedDuelIsToldOfAndTheNextOneCanBegin(string when, double seconds) => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("btnNormal");
        // The case "searching" takes neither branch, so its freeze comes half a second after the
        // tap.
        if (when == "on the way in") game.WaitUntil(() => SceneConstant.sceneController.IsLeavingScene);
        if (when == "fighting") game.PlayAlong();
        game.Wait(0.5);
        game.StandStill(seconds);
        game.Line.Break(ServiceConfigUtil.Addresses.Chat);

        // The message is the same at each stage. The next duel is fought to its result, which
        // shows that nothing of the missed one is left in the way.
        game.Answer("pvpLetGo");
        game.Tap("btnNormal");
        game.PlayAlong();
        game.FightUntil<PVPUI2v2BattleResultUI>();
    });

    [Theory]
    [InlineData("searching")]
    [InlineData("choosing")]
    [InlineData("ready")]
    [InlineData("fighting")]
    public void AMissedMatchOfPairsLeadsBackToTheLobby(string when) => Journey.Play(game =>
    {
        game.StartAt(when == "searching" ? "pvp-search" : "pvp-pair");
        // The stages build on one another: "choosing" stops at the skill selection, "ready"
        // confirms it, and "fighting" confirms it and plays on.
        if (when is "ready" or "fighting") game.GetReady();
        if (when == "fighting") game.PlayAlong();
        game.Wait(0.5);
        game.StandStill(95);

        // A match that was being fought counts as lost; one that had not begun is merely let go.
        game.Answer(when == "fighting" ? "pvpCountsAsLost" : "pvpLetGo");
        game.Tap("startRandomBattleBtn");
        game.GetReady();
        game.WaitForControls();
    });

    /// <summary>
    /// Both freezes are shorter than those that cost a duel above: 25 seconds against 45 on the way
    /// in, 9 against 12 in the fight.
    /// </summary>
    [Theory]
    [InlineData("on the way in", 25)]
    [InlineData("fighting", 9)]
    public void AShortStandstillCostsNothing(string when, double seconds) => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        game.WaitUntil(() => SceneConstant.sceneController.IsLeavingScene);
        if (when == "fighting")
        {
            game.PlayAlong();
            rival.Do(other => other.PlayAlong());
        }

        game.StandStill(seconds);
        game.PlayAlong();
        rival.Do(other => other.PlayAlong());
        // Going on is not enough: the client that stood still must have caught up, or the two
        // would see different ends.
        game.SeeTheSameEnd(rival);
    });

    [Fact]
    public void OnASlowMachineTheChoiceOfASkillEndsInTimeToo() => Journey.Play(game =>
    {
        // The loop below lets time pass in freezes of a quarter second. It also ends when the
        // screen has gone, because null is not equal to false.
        game.StartAt("pvp-pair");
        while (game.Find<PVPCombinedSkillSelectUI>()?.isReady == false) game.StandStill(0.25);
        game.WaitForControls();
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlayerWhoWaitsForASlowRivalIsToldSoAndCanLeave(bool leaves) => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        rival.Do(other => other.WaitUntil(() => SceneConstant.sceneController.IsLeavingScene));
        rival.StandStill(() =>
        {
            game.WaitForText(LanguageManager.Get("pvpAwaitingOthers"));
            game.PressBack();
            game.WaitForBox("pvpLeaveQuestion");
            // Returning here leaves the question open on purpose, so that the rival's return has
            // to take it away.
            if (!leaves) return;
            game.Tap("MessageBox/enterBtn");
            game.WaitForControl("btnNormal");
        });

        if (leaves) rival.Do(other => other.WaitFor<PVPUI2v2BattleResultUI>());
        else game.PlayAlong();
        Assert.False(game.IsAsked("pvpLeaveQuestion") || game.Shows(LanguageManager.Get("pvpAwaitingOthers")));
    });

    // The clients give up waiting, and the server may never read what they have reported.
    [Fact]
    public void AMatchCountsThoughTheServerStoodStillAtItsEnd() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var partner = game.InviteAFriend();
        partner.Do(other => other.Tap("acceptBtn"));
        partner.Do(other => other.GetReady());
        game.GetReady();
        game.PlayAlong();
        partner.Do(other => other.PlayAlong());
        // The fight is over on the client at this point, and the server falls silent before it can
        // answer for the result.
        game.WaitUntil(() => BattleManage.GetInstance() is PVPBattleManage { Queue.isGameOver: true }, seconds: 110);
        game.Server.IsStill = true;
        game.Wait(20);
        game.Server.IsStill = false;
        game.Wait(20);
        // The silence is expected to cause errors on both sides, so they are emptied out before
        // the journey ends.
        game.Host.Errors.Clear();
        partner.Do(other => other.Host.Errors.Clear());

        // The match must count once for each player. The first comes with six on record and the
        // partner with none; counting twice would give 8 and 2.
        Assert.Equal((7, 1), (Counted(game.Account), Counted(partner.Account)));

        int Counted(PreparedAccount account) => game.Server.Read(account.PlayerId, player =>
        {
            // A player who has no record yet yields null here, which counts as no matches.
            var ever = player.Find<PvpRecord>()?.Ever;
            return ever is null ? 0 : ever.Wins + ever.Defeats + ever.Draws;
        });
    });

    // The server stands still for so long that the game gives it up, and then another one takes its place.
    [Fact]
    public void AMatchCountsThoughItsReportFindsNoServer() => Journey.Play(game =>
    {
        game.StartAt("pvp-pair");
        game.GetReady();
        game.PlayAlong();
        game.WaitUntil(() => BattleManage.GetInstance() is PVPBattleManage { Queue.isGameOver: true }, seconds: 110);
        game.Server.IsStill = true;
        game.WaitForBox("wangluocuowu");
        // Killed while it is still silent, so that it cannot read the report late after all. The
        // flag is lifted before Start, or the new server would be silent too.
        game.Server.Kill();
        game.Server.IsStill = false;
        game.Server.Start();
        game.Wait(1);
        game.Host.Errors.Clear();
        game.Answer("wangluocuowu");
        game.StartAsReturningPlayer();
        game.Wait(1);

        var ever = game.Server.Read(game.Account.PlayerId, player => player.State<PvpRecord>().Ever);
        // Draws are left out of this sum, so the match has to end in a win or a defeat to bring
        // six to seven.
        Assert.Equal(7, ever.Wins + ever.Defeats);
    });
}
