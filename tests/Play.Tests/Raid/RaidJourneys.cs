/*
 * Plays raid fights from the finding of a boss to its calming or flight, and compares what the
 * client shows with the boss on the server. A boss is either met in play through FindRaidBoss or
 * planted while the account is prepared. The way then leads from the wall over the standby screen
 * and the fight to the result panel, and back to where it began. OnServer looks up boss number 1,
 * so a test that uses it needs its own boss to be the first. Guild mates, a second client and the
 * clock may change that boss while the player is busy.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>A raid boss, from the moment when it is found until it is calmed or flees.</summary>
public sealed class RaidJourneys
{
    [Fact]
    public void AFoundBossIsCalmedWithTheTownspeoplesHelpAndItsRewardCollected() => Journey.Play(game =>
    {
        game.StartInGuild();
        game.FindRaidBoss(RaidNights.Kankan);
        // This press must not cost the player the window: both of its buttons are used right
        // after.
        game.PressBack();
        // Marks the boss for a call for help. The check after the fight has begun shows that the
        // call reached the server.
        game.Tap("win/btn1");
        game.Tap("win/btn2");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        Assert.True(OnServer(game).IsCalled);
        game.FightUntil<ComPanel>();
        var afterMine = OnServer(game).Hp;
        // The call has gone out already, so the result panel must not offer it again.
        Assert.False(game.Find<ComPanel>()!.btn1.Interactable);
        game.Tap("ok");
        game.WaitForHome();

        game.OpenRaidWall();
        game.WaitFor<BossMonitor>();
        // Moves the clock on by twenty minutes at a stroke, which gives the townspeople time to
        // strike.
        game.Host.StartDate += TimeSpan.FromMinutes(20);
        game.Wait(1);
        Assert.True(OnServer(game).Hp < afterMine, "no townsperson came");
        // The townspeople strike too, so the number of fights is not fixed; the server is asked
        // before each round.
        while (!OnServer(game).IsCalmed)
        {
            game.Tap("btnFight");
            game.Tap("StartBattleBtn");
            game.FightUntil<ComPanel>();
            game.Tap("=OK");
            game.WaitFor<RaidEventView>();
        }

        var crystals = DataManage.Player.coin;
        game.Tap("tab/2");
        game.Tap("btnAward", times: 2);
        game.WaitForText("報酬を受け取りました");
        // The button was tapped twice, but the reward may arrive only once: 10 crystals, not 20.
        Assert.Equal(crystals + 10, DataManage.Player.coin);
        game.Tap("ok");
        game.WaitForText("受け取れる報酬はありません");
        game.Tap("close");
        game.WaitForHome();
        Assert.Equal((UIShowType.MyPage, QuestType.NormalNPC),
            (MyPageManager.GetInstance().uiShowType, MyPageManager.GetInstance().questType));
    });

    [Fact]
    public void TwoClientsStrikeTheLastBlowTogetherAndOneOfThemCalmsIt() => Journey.Play(game =>
    {
        // Only two hundredths of the boss are left, so either client can land the last blow.
        game.StartInGuild(draft => draft.PlantBoss(draft.RaidMates()[0], RaidNights.Zaza, left: 0.02));
        var friend = game.Join(Prepared.MidGame, "ユウキ", draft => draft.JoinRaidGuild());
        friend.Do(EnterTheFight);
        EnterTheFight(game);
        friend.Do(other => other.WaitForControls());
        // Both clients are now in the fight with the boss still uncalmed. Without this the test
        // could pass although one of them came too late.
        Assert.False(OnServer(game).IsCalmed);

        game.FightUntil<ComPanel>();
        int[] guildPoints = [GuildPoints(game), friend.Get(GuildPoints)];
        // Sorted, because it does not matter which client was quicker, only that exactly one of
        // them gets the 200 points.
        Assert.Equal([0, 200], guildPoints.Order());

        int[] gained = [CollectAll(game), friend.Get(CollectAll)];
        // Keeps the order of the clients: guild points of 0 and 200 call for gains of 0 and 100,
        // so the reward goes to the one who calmed the boss.
        Assert.Equal(guildPoints.Select(points => points > 0 ? 100 : 0), gained);
        // The guild has one victory, not two, even in the eyes of the client that was too late.
        Assert.Equal(200, RaidEventManager.GetInstance().guildPt);

        static void EnterTheFight(Journey game)
        {
            game.OpenRaidWall();
            game.Tap("btnAssist");
            game.Tap("StartBattleBtn");
            game.WaitUntil(() => game.Find<BattleMain>() != null);
        }

        static int GuildPoints(Journey game)
        {
            game.FightUntil<ComPanel>();
            var points = game.Find<RaidBattleResult>()!.getedGuildPt;
            // The sentence about the quicker mate must appear exactly when there are no points,
            // and not beside a real gain.
            Assert.Equal(points == 0, game.Shows(LanguageManager.Get("raidMateWasQuicker")));
            return points;
        }

        static int CollectAll(Journey game)
        {
            var before = DataManage.Player.gachaPt;
            game.Tap("=OK");
            game.Tap("tab/2");
            game.Tap("btnAwardAll");
            game.WaitFor<AwardListView>();
            return DataManage.Player.gachaPt - before;
        }
    });

    [Fact]
    public void HomeKnowsWhatTheFoundBossAndTheFightHaveBrought() => Journey.Play(game =>
    {
        // The same object is read before and after the fight, so its values must have been brought
        // up to date by the game itself.
        var raid = RaidEventManager.GetInstance();
        game.StartInGuild();
        game.FindRaidBoss(RaidNights.Kankan);
        Assert.Equal(PointsOnServer(), raid.personalPt);

        game.Tap("win/btn2");
        game.Tap("StartBattleBtn");
        game.RoutUntil<ComPanel>();
        game.Tap("=OK");
        game.WaitForHome();

        Assert.Equal((PointsOnServer(), 200, 1, 1), (raid.personalPt, raid.guildPt, raid.societyRanking, raid.awardCount));
        // The badge adds the one reward for the boss to the rewards for points: two of those would
        // make it show 3.
        game.WaitForControl($"RaidEventMypage(Clone)/btn/={raid.ClaimablePointRewards + 1}");

        int PointsOnServer() => game.Server.Do(() => game.Server.Get<RaidScores>().PointsOf(game.Account.PlayerId));
    });

    [Fact]
    public void GivingUpInThePauseMenuKeepsTheDamageDone() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Kankan));
        var hp = OnServer(game).Hp;
        game.OpenRaidWall();
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        var blows = ((RaidBattleManage)BattleManage.GetInstance()!).raidData;
        // Giving up before the first hit would leave no damage to keep.
        game.WaitUntil(() => blows.hitHp > 0);

        game.Tap("SetBtn");
        game.Tap("retireBtn");
        game.Answer("pauseRetireRaid");
        game.WaitFor<ComPanel>();
        // The range excludes both an untouched boss and a calmed one.
        Assert.InRange(OnServer(game).Hp, 1, hp - 1);
    });

    [Fact]
    public void ABossThatFleesLeavesTheWallTheStandbyScreenAndTheFightWithAWayOut() => Journey.Play(game =>
    {
        game.StartInGuild(draft =>
        {
            // The bosses flee one after another: Zaza after one minute, Gakon after two and Kankan
            // after three. Each flight meets the player on a different screen.
            draft.PlantBoss(draft.Player.Id, RaidNights.Kankan, minutesLeft: 3);
            draft.PlantBoss(draft.RaidMates()[0], RaidNights.Zaza, minutesLeft: 1);
            draft.PlantBoss(draft.RaidMates()[1], RaidNights.Gakon, minutesLeft: 2);
        });
        var wall = game.OpenRaidWall();
        game.WaitUntil(() => wall.Rows.Entries.Count == 3);
        game.Wait(60);
        Assert.Equal([RaidNights.Kankan, RaidNights.Gakon], wall.itemList.Select(row => row.data.bossId));

        game.Tap("btnAssist");
        // Gakon's second minute runs out behind the open standby screen, so starting the fight has
        // to be answered with the message instead.
        game.Wait(60);
        game.Tap("StartBattleBtn");
        game.Answer("raidBoss14");
        // Some 145 of Kankan's 180 seconds are over after this, which leaves about 35: enough to
        // enter the fight, but not to finish it.
        game.Wait(25);
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.FightUntil<RaidBattleResult>();
        game.Answer("raidBoss14");

        game.WaitForText("いまはボスがいません");
        game.Tap("tab/3");
        game.WaitUntil(() => game.All<BossReport>().Count(row => row.timeOutSp.ActiveSelf) == 3);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnEventThatEndsInAListOrAFightLeadsIntoTheNextWeek(bool isFighting) => Journey.Play(game =>
    {
        var findingEnd = DateTimeOffset.FromUnixTimeMilliseconds(RaidWeek.FindingEndOf(game.Server.Now.ToUnixTimeMilliseconds()));
        game.Server.Now = findingEnd.AddMinutes(-1);
        game.Server.OpenTown();
        var account = game.Server.Prepare(Prepared.MidGame, draft =>
        {
            draft.JoinRaidGuild();
            // Planted one minute before the finding ends, the boss has 61 - 1 = 60 minutes beyond
            // it and so lasts exactly until the event is over.
            draft.PlantBoss(draft.Player.Id, RaidNights.Kankan, minutesLeft: 61);
        });

        // The event ends an hour after the last boss can be found, so 40 seconds are left.
        game.Server.Now = findingEnd.AddSeconds(3600 - 40);
        game.Host.StartDate = game.Server.Now.UtcDateTime;
        game.StartAs(account);
        game.Wait(1);
        RaidEventManager.GetInstance().TryShowRaidEvent(null);
        if (isFighting)
        {
            game.Tap("btnFight");
            game.Tap("StartBattleBtn");
            game.FightUntil<RaidBattleResult>();
        }
        else
        {
            // Together with the time spent on the way, this uses up the 40 seconds with the list
            // open.
            game.Wait(30);
        }

        game.Answer("432");
        game.Wait(2);
        game.Tap("MessageBox/enterBtn");
        game.StartAsReturningPlayer();
        game.OpenRaidWall();
        game.WaitForText("いまはボスがいません");
        // The points of the week that ended must not be carried into the new one.
        Assert.Equal(0, RaidEventManager.GetInstance().personalPt);
    });

    [Fact]
    public void AFightThatALongSleepHasEndedIsNamedThoughItsBossHasGone() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Kankan));
        game.OpenRaidWall();
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        // Eight days are longer than a raid week, so the boss is gone by the login. The broken-off
        // fight must be named there even so.
        game.Sleep(TimeSpan.FromDays(8).TotalSeconds);
        game.LogIn();
        game.WaitForText("「緊急特番」");
        game.WaitForText("ペンライト1");
    });

    [Fact]
    public void ALostFightIsFoughtAgainAndLeadsBackToTheWallOverTheMap() => Journey.Play(game =>
    {
        // Not called yet, so that the result panel after the first defeat can still send the call.
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Daidara, isCalled: false));
        game.OpenMap();
        game.OpenRaidWall();
        game.Tap("btnFight");
        LoseOnce();
        game.Tap("winPanel/btn1");
        game.WaitUntil(() => OnServer(game).IsCalled);
        game.Tap("winPanel/btn2");
        game.Tap("StartBattleBtn");
        game.Answer("raidBoss7");
        // The answer fills the points up to 10. The second fight then takes 3, which is the 7/10
        // that the wall shows afterwards.
        game.WaitForText("10/10");
        LoseOnce();
        game.Wait(Sight.SecondsToRead);
        game.PressBack();

        game.WaitForText("7/10");
        game.Tap("head/close");
        game.WaitForMap();
        game.PressBack();
        game.WaitForHome();

        void LoseOnce()
        {
            game.Tap("StartBattleBtn");
            // In the second round the last result is still there at first. Waiting until it and
            // the standby screen are gone keeps the old controls from being taken for the new
            // fight's.
            game.WaitUntil(() => game.Find<RaidBattleResult>() == null && game.Find<StandbyUI>() == null);
            game.WaitForControls();
            game.FellTheHeroes();
            game.WaitFor<ComPanel>();
        }
    });

    [Fact]
    public void AfterALostFightTheGreyCallForHelpSaysWhyItIsGrey() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Daidara, minutesLeft: 10));
        game.OpenRaidWall();
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        game.FellTheHeroes();
        var help = game.WaitFor<ComPanel>().btn1;
        game.Wait(1);

        // A grey button takes no ordinary tap, so the test touches the place on the screen where
        // it stands.
        game.TapAt(help.Transform.ScreenRect.Centre);
        Assert.Equal("救援依頼は、もう出ています。", Toast.Current?.words.Value);

        // The boss had ten minutes left, and 600 seconds use them up. The same button must now
        // give the other reason.
        game.Wait(600);
        game.TapAt(help.Transform.ScreenRect.Centre);
        Assert.Equal("このボスはもういません。", Toast.Current?.words.Value);
    });

    /// <summary>
    /// With 1 point left, the player's own hits are enough for a victory. With 30,000 left they are
    /// not, and the time runs out.
    /// </summary>
    [Theory]
    [InlineData(1, RaidBattleResult.ResultType.win)]
    [InlineData(30_000, RaidBattleResult.ResultType.timeOut)]
    public void TheResultCountsWhatTheGuildDidDuringTheFight(int left, RaidBattleResult.ResultType told) => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Daidara));
        game.OpenRaidWall();
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        var fight = (RaidBattleManage)BattleManage.GetInstance()!;
        var full = OnServer(game).Hp;
        // The mate takes everything but the chosen rest, while the player's fight is already
        // running.
        game.Arrange(draft => draft.StrikeBoss(draft.RaidMates()[0], bossId: 1, damage: full - left));
        game.Wait(1);
        var boss = fight.enemyTroops.GetHeros()[0];
        game.WaitUntil(() => boss.ShownHp < full);
        // During the fight the client subtracts only its own hits: a boss of 50,000 hit for 200
        // shows 49,800, whatever the mate has done. The rest is settled in the result.
        Assert.Equal(full, boss.ShownHp + fight.raidData.hitHp);

        // Ends the fight as if its time were up, so the test need not wait for it.
        fight.TimerOutEvent();

        var panel = game.WaitFor<ComPanel>();
        Assert.Equal((told, $"HP :{OnServer(game).Hp:N0}"), (game.Find<RaidBattleResult>()!.resultType, panel.surHp.Value));
    });

    [Fact]
    public void ARefusedReportIsSentAgain() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Gakon, left: 0.01));
        game.OpenRaidWall();
        game.Tap("btnFight");
        // Planted before the fight begins, so that the first report of the victory is the one
        // refused.
        game.Line.Mishaps[ApiPaths.RaidVictory] = Mishap.Refused;
        game.Tap("StartBattleBtn");
        game.FightUntil<RaidBattleResult>();
        game.Answer("resultUnreported");
        game.WaitFor<ComPanel>();
        // Points on the client and a calmed boss on the server together show that the second
        // report arrived.
        Assert.True(game.Find<RaidBattleResult>()!.getedPersonalPt > 0 && OnServer(game).IsCalmed);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMemberExpelledDuringAFightReadsWhatBecameOfTheFight(bool newsCrossesTheReport) => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Gakon, left: 0.01));
        game.OpenRaidWall();
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        // Kept from before the expulsion, so that one case can put it back and leave the client
        // believing in its membership while the server knows better.
        var guild = DataManage.GetInstance().guildInfo;
        game.Arrange(Clubs.BeSentAway);
        game.Wait(1);

        // As if the game had not heard of it yet when it reports the fight.
        if (newsCrossesTheReport) DataManage.GetInstance().guildInfo = guild;

        game.FightUntil<RaidBattleResult>();
        // The order counts: first the player reads what became of the fight, and then of the
        // expulsion.
        game.Answer("raidLeftGuild");
        game.Answer("niyijingbeigonghuitichu");
        game.WaitForHome();
        // The boss had a hundredth left and was beaten on the client, but the blow of somebody
        // outside the guild must not count.
        Assert.False(OnServer(game).IsCalmed);
    });

    [Fact]
    public void AFightBegunFromTheGuildsTabLeadsBackThere() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Gakon, left: 0.01));
        game.Tap("side/guildBtn");
        game.Tap("Guild/=緊急特番");
        game.Tap("pic");
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.FightUntil<ComPanel>();
        game.Tap("okAlone");

        // The way back goes layer by layer: from the fight to the wall, from the wall to the
        // guild's tab, and only then home.
        game.WaitForControl("tab/=1");
        game.Tap("head/close");
        game.WaitForControl("Guild/=緊急特番");
        game.PressBack();
        game.WaitForHome();
    });

    /// <summary>
    /// One tap marks the boss for a call, a second takes the mark away, and the call is sent on
    /// leaving. A restart therefore drops a mark that was set.
    /// </summary>
    [Theory]
    [InlineData(1, false, 1)]
    [InlineData(2, false, 0)]
    [InlineData(1, true, 0)]
    public void LeavingTheFoundBossSendsItsCallButARestartDoesNot(int taps, bool restarts, int calls) => Journey.Play(game =>
    {
        game.StartInGuild();
        game.FindRaidBoss(RaidNights.Zururu);
        for (var tap = 0; tap < taps; tap++) game.Tap("win/btn1");
        if (restarts) GameInitialization.Restart();
        else game.PressBack();
        game.Wait(3);

        Assert.Null(game.Find<RaidBattleTrigger>());
        Assert.Equal(calls, game.Line.Requests.Count(request => request.Path == ApiPaths.RaidEventHelp));
        // Leaving the boss properly brings up the closing panel; a restart must not leave one
        // behind.
        Assert.Equal(!restarts, game.Find<FinalPanel>() != null);
    });

    /// <summary>
    /// Asks the server anew at each call, so values such as Hp are those of the moment. A boss must
    /// have been found or planted before, since the result is used without a null check.
    /// </summary>
    private static Boss OnServer(Journey game) => game.Server.Do(() => game.Server.Get<Bosses>().Find(1)!);
}
