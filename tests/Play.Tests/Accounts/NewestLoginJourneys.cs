/*
 * Plays a game until some point, logs in to its account from elsewhere, and checks how the earlier
 * game ends. The first test follows the saved data across two starts of one installation. The
 * second repeats the login at many places in the game, with the line slow, silent or cut, and
 * checks that one message box remains and no further request is sent.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// What an open game does when another game logs in to the same account: it says so in one sentence, sends nothing more, and
/// closes.
/// </summary>
public sealed class NewestLoginJourneys
{
    /// <summary>
    /// Keys of the two sentences, looked up through LanguageManager. Moved is expected after a
    /// handover, Elsewhere after the other ways in.
    /// </summary>
    private const string Elsewhere = "gaizhanghaozaiqitadifangdenglu", Moved = "gaishebeishangdezhanghaoyiyinji";

    /// <summary>What else happens to the earlier game while the other one logs in.</summary>
    public enum Meanwhile
    {
        Nothing,
        /// <summary>
        /// The answer comes, but late enough for the other login to fall in between.
        /// </summary>
        ARequestIsUnderWay,
        /// <summary>
        /// The line stays silent, so the game has to run into its timeout.
        /// </summary>
        AnAnswerIsLost,
        /// <summary>
        /// The line is cut before the other login and works again only after the sleep.
        /// </summary>
        TheMachineSleeps,
        /// <summary>
        /// As with the sleeping machine, but the server also restarts after the new login.
        /// </summary>
        TheServerRestarts,
    }

    /// <summary>
    /// The earlier game changes its team screen, then the newer one stores team 3 with a single
    /// unit. After the message and a new start of the first profile, team 3 must still hold just
    /// that unit, which shows that the earlier game didn't save its own version.
    /// </summary>
    [Fact]
    public void TheProfileKeepsItsAccountAndSavesNothingOverWhatTheNewerGameHasDone()
    {
        using var installation = new Installation();
        // Assigned inside the first Play and read in the second, as is unitId, so both are
        // declared outside the two lambdas.
        var newer = default(BareClient)!;
        var unitId = 0;
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            game.OpenTeams();
            game.Tap("page3");
            game.Tap("item_2");
            unitId = DataManage.Player.mainUnitId;
            newer = game.Server.PlayElsewhere(game.Account, WayIn.Sns);
            var teams = $$"""[{"type":1,"number":3,"detailUnitIds":"{{unitId}}"}]""";
            newer.Demand(ApiPaths.UNITY_TEAM_UPDATE, new { teams });
            game.Answer(Elsewhere);
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.Wait(1);
            var team = game.Server.Read(
                newer.PlayerId, player => player.Teams.Find(team => team is { Kind: TeamKind.Quest, Number: 3 }));
            Assert.Equal([unitId], team!.Members);
            // The returning profile is now the latest login, so the other client is refused in its
            // turn.
            Assert.Equal(ApiInfoCode.NotAllowed, newer.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Code);
        });
    }

    [Theory]
    [InlineData("home", WayIn.Sns, Meanwhile.Nothing)]
    [InlineData("home", WayIn.OwnCode, Meanwhile.ARequestIsUnderWay)]
    [InlineData("home", WayIn.Sns, Meanwhile.AnAnswerIsLost)]
    [InlineData("gacha-question", WayIn.OwnCode, Meanwhile.TheMachineSleeps)]
    [InlineData("team", WayIn.Sns, Meanwhile.TheMachineSleeps)]
    [InlineData("battle-hud", WayIn.OwnCode, Meanwhile.Nothing)]
    [InlineData("battle-close", WayIn.Sns, Meanwhile.TheServerRestarts)]
    [InlineData("pvp-fight", WayIn.OwnCode, Meanwhile.Nothing)]
    [InlineData("pvp-pair-ready", WayIn.Sns, Meanwhile.TheMachineSleeps)]
    [InlineData("story", WayIn.Handover, Meanwhile.Nothing)]
    [InlineData("tutorial-battle", WayIn.OwnCode, Meanwhile.TheMachineSleeps)]
    [InlineData("settings-motto", WayIn.Handover, Meanwhile.TheServerRestarts)]
    public void TheEarlierGameSaysSoOnceAndSendsNothingMore(string stop, WayIn way, Meanwhile meanwhile) => Journey.Play(game =>
    {
        game.StartAt(stop);
        if (meanwhile is Meanwhile.ARequestIsUnderWay or Meanwhile.AnAnswerIsLost)
        {
            // The line is slowed or silenced before the tap, so that the request is still open
            // when the other game logs in.
            game.Line.Delay = 1;
            game.Line.State = meanwhile is Meanwhile.AnAnswerIsLost ? LineState.Silent : LineState.Working;
            game.Tap("PresentBtn");
        }

        var sleeps = meanwhile is Meanwhile.TheMachineSleeps or Meanwhile.TheServerRestarts;
        // Cut before the other login, so the game can learn of it only once the line works again.
        if (sleeps) game.Line.State = LineState.Cut;
        using var newest = game.Server.PlayElsewhere(game.Account, way);
        if (meanwhile == Meanwhile.TheServerRestarts) game.Server.Restart();
        if (sleeps) game.Host.Sleep(60);
        // Outlasts the wait for the lost answer. The timeout this causes is the error expected
        // further down.
        if (meanwhile == Meanwhile.AnAnswerIsLost) game.Wait(11);
        game.Line.State = LineState.Working;

        game.WaitForText(LanguageManager.Get(way == WayIn.Handover ? Moved : Elsewhere));
        if (meanwhile == Meanwhile.AnAnswerIsLost) game.ExpectErrors("WaitTimeout");
        var views = Views();
        // Counted once the message is up, so the 20 that follow must add no request, and the
        // message box must be the only running view.
        var requests = game.Line.Requests.Count;
        game.Wait(20);
        Assert.Equal([typeof(MessageBox)], Views());
        Assert.Equal(requests, game.Line.Requests.Count);
        game.Tap("MessageBox/enterBtn");

        // A game that hears of the handover only when its line is back goes on to a new start. Any other closes.
        Assert.Equal(way == WayIn.Handover && sleeps, Device.IsPlaying);

        // Views that exist but aren't running are left out, so a screen that has stopped behind
        // the message doesn't count.
        List<Type> Views() => [.. game.All<GameView>().Where(view => view.IsRunning).Select(view => view.GetType())];
    });
}
