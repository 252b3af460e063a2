/*
 * Plays one account from several connections to check which game the server goes on with. Beside
 * gives a further line of the same game, while LogInElsewhere starts a separate client and so
 * takes the account over. The tests then look at what the earlier game is told, what it can still
 * do, and who may resume after a break.
 */
namespace Yorunami.Server.Tests;

/// <summary>An account is played in one game at a time: the one that has logged in last.</summary>
public sealed class NewestLoginTests : ServerTest
{
    private const int LoggedInElsewhere = 7;

    [Fact]
    public void TheNewestLoginEndsTheEarlierGameAtOnceAndWhateverThatStillSendsChangesNothing()
    {
        var chat = Sora.Beside();
        var playerId = Sora.PlayerId;
        var gold = Read(player => player.Gold);
        chat.Demand(ApiPaths.CHAT_JOIN_ROOM, new { playerId });
        var newer = LogInElsewhere();

        Assert.Equal(LoggedInElsewhere, (int)Assert.Single(Sora.TakePushes())["type"]!);
        Assert.Equal(ApiInfoCode.NotAllowed, Sora.Ask(ApiPaths.SET_PLAYER_AUTOGRAPH, new { motto = "こんばんは" }).Code);
        Assert.False(chat.IsOpen);
        var joined = (JoinResult)(int)Sora.Beside().Ask(ApiPaths.CHAT_JOIN_ROOM, new { playerId }).Answer["result"]!;
        Assert.NotEqual(JoinResult.Joined, joined);
        Assert.Equal((gold, ""), Read(player => (player.Gold, player.Motto)));
        // The newer game must notice nothing: it gets no push, and the end of the earlier game's
        // lines does not turn the player offline.
        Assert.Empty(newer.TakePushes());
        Assert.Equal(Presence.Online, Server.Get<Presence>().StatusOf(playerId));
    }

    /// <summary>
    /// The earlier game tries first and again after the newest has resumed, and is refused both
    /// times, so resuming never passes the account back. With a restart, the server has to know the
    /// newest login from storage.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OfTwoGamesWhoseLinesBreakTheNewestGoesOnAndNeitherTakesTurns(bool restarts)
    {
        var newer = LogInElsewhere();
        if (restarts) Server.Restart();

        Assert.Equal(ApiInfoCode.NewerLogin, GoOn(Sora).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, GoOn(newer).Code);
        Assert.Equal(ApiInfoCode.NewerLogin, GoOn(Sora).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, GoOn(newer).Code);
    }

    [Fact]
    public void AProfileHearsWhetherAnotherHasPlayedSinceItsLastLoginAlsoWhenTheReplyWasLost()
    {
        var own = Sora.Beside();
        var snsId = "sns";
        Sora.Demand(ApiPaths.SNS_BAND, new { snsType = 2, snsId });
        Assert.False(WasElsewhere(own));

        new BareClient(Server).LogInBySns(snsId);
        Assert.True(WasElsewhere(Sora.Beside()));
        Assert.True(WasElsewhere(own));
        Assert.False(WasElsewhere(own));

        // Asking is itself a login, so the order of the calls matters. The first true goes to a
        // fresh line; own has not heard it and is told too, and only its next login gives false.
        bool WasElsewhere(BareClient profile) =>
            profile.LogIn(Sora.PlayerId, Sora.AccountCode).Answer["playedElsewhere"] is not null;
    }

    // Logs in as a game does that goes on after its line has broken.
    private static Reply GoOn(BareClient game) => game.Beside().LogIn(game.PlayerId, game.AccountCode, isResumed: true);

    private BareClient LogInElsewhere()
    {
        var newer = new BareClient(Server);
        newer.LogIn(Sora.PlayerId, Sora.AccountCode);
        return newer;
    }
}
