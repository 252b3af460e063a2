/*
 * Plays arena fights through the game's own controls and checks what the player sees, what the
 * game holds and what the server is asked. The tests start at a prepared stop such as a running,
 * won or lost fight; some of them then turn the line, the clock or the server's state against the
 * player before they tap on. OpenDetail serves the two tests of the winner's detail panel and
 * writes the fight's figures into ArenaManager before the panel opens. Checks given to EveryFrame
 * run along with the later steps, so they must be registered before the step that they watch.
 */
using static Yorunami.Tour.ArenaStops;

namespace Yorunami.Play.Tests;

/// <summary>An arena fight, from the button that starts it to its result and the opponent's profile.</summary>
public sealed class ArenaFightJourneys
{
    /// <summary>
    /// This is 13:00 UTC. The test of the closing hour counts from here: shortly after 22:19:30 the
    /// message speaks of 40 minutes, and at 22:59:30 of one, so the arena opens again at 23:00.
    /// </summary>
    private static readonly DateTimeOffset SundayNight = new(2026, 4, 5, 22, 0, 0, TimeSpan.FromHours(9));

    [Fact]
    public void BackDoesNotStopAFightThatIsAlreadyPaidFor() => Journey.Play(game =>
    {
        game.StartAt("arena");
        game.Line.Mishaps[ApiPaths.ARENA_START_BATTLE] = Mishap.Late;
        game.Tap("StartBtn");
        // The back key must fall between the request and the start of the fight. Without this wait
        // it could come before anything was sent, when there is nothing paid for yet.
        game.WaitUntil(() => game.Line.RequestsTo(ApiPaths.ARENA_START_BATTLE).Count > 0);
        game.PressBack();
        game.WaitForControls();
    });

    /// <summary>
    /// One victory traced to the lobby: 560 of 600 class points plus 100 make 660, which fills the
    /// class and leaves 60 towards the next one's 1000, hence the bar at 0.06.
    /// </summary>
    [Fact]
    public void AFightAgainstATownspersonIsPlayedToAClassUpThatIsShownOnce() => Journey.Play(game =>
    {
        game.StartAt("arena-empty", stop => stop.Arranged(draft =>
        {
            ArenaCareer.FillTheRanking(draft, rivals: 1);
            ArenaCareer.Stand(draft, 3, 560);
            var rival = draft.Get<Server.PlayerStore>().Get(draft.Get<Server.TownTables>().People[0].Id);
            // The figures below hold only for a victory, so the rival's units are put down to
            // level 1.
            rival.Units.ForEach(unit => unit.Level = 1);
        }));
        // Read before the fight, because the reward of 6000 is checked as a difference.
        var gold = DataManage.Player.gold;
        game.Tap("StartBtn");
        game.WaitForControls();
        game.Tap("AutoBtn");
        var result = game.FightUntil<ArenaResultUI>();
        game.WaitForControl("okBtn");
        Assert.Equal((true, "100", "+300"), (result.isWin, result.ptTxt.Value, result.TopUnitPanel.expTxt.Value));
        Assert.Equal((gold + 6000, 9), (DataManage.Player.gold, DataManage.Player.arenaEn));

        game.Tap("okBtn");
        var lobby = game.WaitFor<ArenaStandbyUI>();
        // The lobby first has to show the standing from before the fight; only then come the
        // effect and the new figures.
        Assert.Equal(ArenaExpBar.Label(560, 600), lobby.ptSYTxt.Value);
        game.WaitFor<ArenaLevelUpEffect>();
        game.WaitUntil(() => lobby.ptSYTxt.Value == ArenaExpBar.Label(60, 1000));
        Assert.Equal(("市民ホール", 0.06f), (lobby.classTxt.Value, lobby.arenaExpBar.expBar.Fill));
        game.WaitForText("今週 2位　100 pt");

        game.Tap("tabBtn04");
        Assert.Equal("100", game.WaitFor<ArenaBattleLogListItem>().ptTxt.Value);
        game.Tap("EditBtn");
        game.Tap("ArenaTeamUI/CloseBtn");
        game.WaitForControl("StartBtn");
        // Coming back from the team screen is a chance for the effect to play a second time.
        // Looking at every frame of the three seconds also catches one that is gone again quickly.
        game.EveryFrame(() => Assert.Null(game.Find<ArenaLevelUpEffect>()));
        game.Wait(3);
        Assert.Equal(ArenaExpBar.Label(60, 1000), lobby.ptSYTxt.Value);
    });

    [Fact]
    public void TheFightCanBeSeenBehindItsResult() => Journey.Play(game =>
    {
        game.StartAt("arena-fight");
        // While there is no result the expression is null, which differs from 1, so the check
        // passes until the panel appears and then holds its background to less than full opacity.
        game.EveryFrame(() => Assert.NotEqual(1, game.Find<ArenaResultUI>()?.bgImage.Alpha));
        RunOutOfTime();
        game.WaitForControl("okBtn");
    });

    [Fact]
    public void TheDetailCountsHpThenTimeAndEndsOnTheServersPoints() => Journey.Play(game =>
    {
        // OpenDetail sets the maximum to 100, so 37 HP read as 37%.
        var detail = OpenDetail(game, hp: 37, seconds: 45);
        List<string> totals = [], left = [];
        game.EveryFrame(() => totals.Add(detail.ptNumTxt.Value));
        game.EveryFrame(() => left.Add(detail.hpValueTxt.Value));
        Assert.Equal(("37%", "45", "6,000"), (detail.hpValueTxt.Value, detail.timeValueTxt.Value, detail.goldNumTxt.Value));
        // The close button is barred while the panel counts, so waiting for it below also waits
        // for the end of the count.
        Assert.False(game.CanTap("CloseBtn"));

        game.WaitForControl("CloseBtn");

        // Distinct drops the repeats of a number that stays for several frames and keeps the order
        // of first appearance. The total must therefore pass through 0 to 45 without a gap and
        // then jump to the server's 100.
        Assert.Equal([.. Enumerable.Range(0, 46).Select(total => $"{total}"), "100"], totals.Distinct());
        // The share runs down from 37% to 0%, which makes 38 values.
        Assert.Equal([.. Enumerable.Range(0, 38).Reverse().Select(share => $"{share}%")], left.Distinct());
        Assert.Equal(("0%", "0"), (detail.hpValueTxt.Value, detail.timeValueTxt.Value));
        Assert.Equal("HP 37%、残り45秒で勝利", detail.wonWith.Value);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASkipShowsAllOfTheDetailAndStopsNobodyElsesTween(bool whileItCounts) => Journey.Play(game =>
    {
        // The player's name has seven characters, one more than the panel shows: it must end up as
        // six and an ellipsis.
        var detail = OpenDetail(game, hp: 100, seconds: 80, record =>
        {
            record.AddPlayer(new ArenaPlayerData { Card = new() { Name = "まめでんきゅう", Gender = 1 } });
            record.AddBonusEnemy(MasterDataManage.All<MEnemy>().First());
        });
        // One case skips at once, the other after the share has gone down from 100% to 90%, when
        // the count is under way.
        if (whileItCounts) game.WaitUntil(() => detail.hpValueTxt.Value == "90%");
        // This tween belongs to the same panel but not to its count. It has to outlast the wait of
        // one second below, so that it can only be done by then if the skip has ended it as well.
        var other = Tween.Number(detail, 0, 1, 5, _ => { });

        game.Tap("skipBtn");
        game.Wait(1);

        Assert.False(other.IsDone);
        Assert.All(
            [detail.waveTitle, detail.bgImg, detail.bossIconList[0].CG, detail.dropPanel], part => Assert.Equal(1, part.Alpha));
        Assert.Equal(("100", "まめでんきゅ…"), (detail.ptNumTxt.Value, detail.userList[0].nameTxt.Value));
        // A count that runs to its end leaves both at zero, but a skip must show the figures that
        // the fight was won with.
        Assert.Equal(("100%", "80"), (detail.hpValueTxt.Value, detail.timeValueTxt.Value));
        Assert.Single(detail.bossIconList[0].iconList, icon => icon.Owner.IsActive);
        Assert.True(game.CanTap("CloseBtn"));
    });

    [Theory]
    [InlineData("arena-lost", "endingLost")]
    [InlineData("arena-time-out", "endingTimeUp")]
    public void ADefeatBringsTenPointsAndItsDetailDoesNotCount(string stop, string title) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.WaitForText(LanguageManager.Get(title));
        game.Tap("detailBtn");
        var detail = game.Find<ArenaResultWinPanel>()!;
        // Checked in each frame until the panel can be closed, so a total that climbs to 10 from a
        // lower number would fail.
        game.EveryFrame(() => Assert.Equal(("10", "0"), (detail.ptNumTxt.Value, detail.goldNumTxt.Value)));
        game.WaitForControl("CloseBtn");
    });

    [Fact]
    public void GivingUpInThePauseMenuLeadsBackToTheLobby() => Journey.Play(game =>
    {
        game.StartAt("arena-fight");
        game.Tap("SetBtn");
        game.Tap("retireBtn");
        game.Tap("MessageBox/enterBtn");
        game.Tap("okBtn");
        game.WaitForControl("StartBtn");
        // Giving up counts as a defeat: the ten points for it raise the 560 at the start of the
        // fight to 570.
        Assert.Equal(570, DataManage.Player.arenaData.classExp);
    });

    [Fact]
    public void ARefusedReportIsSentAgain() => Journey.Play(game =>
    {
        game.StartAt("arena-fight");
        // Set after the fight has started and before it ends, so that it meets the report of the
        // result.
        game.Line.Mishaps[ApiPaths.ARENA_BATTLE_END] = Mishap.Refused;
        game.FellTheHeroes();
        game.Answer("resultUnreported");
        game.Tap("okBtn");
        game.WaitForControl("StartBtn");
        // 560 and the ten points of one defeat. The report is sent twice but may count only once.
        Assert.Equal(570, DataManage.Player.arenaData.classExp);
    });

    [Fact]
    public void AResultThatTheServerTakesLateIsShownInTheLobbyAndNotBefore() => Journey.Play(game =>
    {
        game.StartAt("arena-fight");
        game.Line.Mishaps[ApiPaths.ARENA_BATTLE_END] = Mishap.Refused;
        game.RoutUntil(() => game.IsAsked("resultUnreported"));
        // The player declines to send the result again, yet it must still reach the server from
        // the lobby.
        game.Answer("resultUnreported", "cancelBtn");
        game.WaitFor<ArenaStandbyUI>();
        game.Wait(1);
        var now = DataManage.Player.arenaData;
        var lobby = game.Find<ArenaStandbyUI>()!;
        // 560 is the standing before the fight, so any other number shows that the result has
        // arrived.
        Assert.NotEqual(560, now.classExp);
        game.WaitUntil(() => lobby.ptSYTxt.Value == ArenaExpBar.Label(now.classExp, now.maxExp));
        game.Tap("tabBtn04");
        // Single also makes sure that the late result has not been entered in the log twice.
        Assert.True(Assert.Single(game.All<ArenaBattleLogListItem>()).won.ActiveSelf);
    });

    [Fact]
    public void AVictoryIsNotShownWhenTheServerNoLongerKnowsTheFight() => Journey.Play(game =>
    {
        game.StartAt("arena-fight");
        // Moves the server's number of the latest paid fight on by one, so that the fight still
        // running on the screen no longer matches it and its report is answered with NoBattle.
        game.Server.Change(game.Account.PlayerId, player => player.State<Server.PaidFights>().Latest++);
        game.RoutUntil(() => game.IsAsked(ApiInfoCode.NoBattle));
        game.Answer(ApiInfoCode.NoBattle);
        game.WaitFor<ArenaStandbyUI>();
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheClosingHourEndsAFightWithoutAResultAndStartsNoOther(bool byBackKey) => Journey.Play(game =>
    {
        // The clock is set before the stop is played, so the fight is paid for at 21:55, while the
        // arena is still open.
        game.StartAt("arena-fight", stop => stop.Before(early => early.Server.Now = SundayNight.AddMinutes(-5)));
        game.Server.Now = SundayNight.AddMinutes(20).AddSeconds(-30);
        game.FellTheHeroes();
        game.WaitForText("40分後に");
        Assert.True(game.Shows("出場券はもどっています"));
        game.Wait(Sight.SecondsToRead);
        if (byBackKey) game.PressBack();
        else game.Tap("MessageBox/enterBtn");
        game.WaitForControl("StartBtn");
        // The ticket that the fight cost has come back, and the log checked next has no entry for
        // it.
        Assert.Equal(10, DataManage.Player.arenaEn);
        Assert.Empty(ArenaManager.GetInstance().GetLocalCombatLog());

        // Half a minute before 23:00. The server's clock and the host's move by the same span, so
        // that they don't drift apart. The 30 seconds left must read as one minute and not as
        // none.
        var untilTheLastMinute = SundayNight.AddMinutes(59.5) - game.Server.Now;
        game.Server.Now += untilTheLastMinute;
        game.Host.StartDate += untilTheLastMinute;
        game.Tap("StartBtn");
        game.WaitForText("1分後に");
        game.Tap("MessageBox/enterBtn");
        game.WaitForControl("StartBtn");
    });

    [Fact]
    public void WithoutOtherPlayersTheComputerIsTheOpponentAndItsProfileAsksTheServerNothing() => Journey.Play(game =>
    {
        game.StartAt("arena-empty");
        game.Tap("StartBtn");
        game.WaitForControls();
        Win(game);
        game.Tap("opponentHead");
        game.Tap("requestFriendBtn");
        game.Answer("209");

        // The computer is no account that the server could look up or befriend, so the game has to
        // answer the friend request by itself.
        Assert.DoesNotContain(game.Line.Requests, request => request.Path is ApiPaths.CHAT_CHECK_PLAYER or ApiPaths.FRIEND_APPLY);
    });

    [Fact]
    public void AStrangerCanBeAskedAndAFriendBlockedOrWrittenTo() => Journey.Play(game =>
    {
        game.StartAt("arena-profile");
        var profile = game.Find<ArenaViewPlayerUI>()!;
        var id = profile.data.playerID;
        var name = profile.data.playerName;
        // The three are asking, blocking and writing. Offers gives false for all of them when no
        // profile is open, which matches neither expected triple, so a missing profile fails too.
        Assert.Equal((true, false, false), Offers());
        // The button can't be used with a stranger, so the tap goes to its place on the screen,
        // where it must bring up the hint.
        game.TapAt(profile.replayBtn.Transform.ScreenRect.Centre);
        Assert.Equal(LanguageManager.Get("arenaOnlyForFriends"), Toast.Current?.words.Value);
        game.PressBack();
        // The friendship is made on the server while the profile is closed; opening the profile
        // again must show it.
        game.Arrange(draft => draft.Get<Server.Friendships>().Befriend(draft.Player.Id, id));

        game.Tap("opponentHead");
        game.Tap("blockBtn");
        game.Tap("MessageBox/enterBtn");
        game.Answer("yijingbeipingbichongqishizidongjiechu");
        Assert.Equal((false, true, true), Offers());
        game.Tap("=ブロック解除");
        Assert.False(ChatManager.isNameShelded(name));
        game.Tap("replayBtn");
        Assert.Contains(name, game.WaitFor<ChatControl>().strTextFriendName);

        (bool, bool, bool) Offers() => game.Find<ArenaViewPlayerUI>() is { } shown
            ? (shown.requestFriendBtn.Interactable, shown.blockBtn.Interactable, shown.replayBtn.Interactable)
            : default;
    });

    /// <summary>
    /// Opens the detail of a won fight with the given HP and seconds left. The figures must be in
    /// place after StartAt, which brings its own, and before the tap that builds the panel; change
    /// can add players or enemies in between.
    /// </summary>
    private static ArenaResultWinPanel OpenDetail(Journey game, int hp, int seconds, Action<ArenaBattleClearData>? change = null)
    {
        game.StartAt("arena-won");
        var arena = ArenaManager.GetInstance();
        arena.battleClearData.selfSurplusHp = hp;
        arena.battleClearData.selfMaxHp = 100;
        arena.nowTimer = seconds;
        change?.Invoke(arena.battleClearData);
        game.Tap("detailBtn");
        return game.WaitFor<ArenaResultWinPanel>();
    }
}
