/*
 * Plays the raid wall and its banners through a Journey, tapping controls by name and then
 * checking the screens, the client's raid data and the player's own. A test prepares the server in
 * a draft when the game starts, and uses Arrange to change it while a screen is open, so both
 * loading and live updates are covered. Mishaps on the line make chosen requests fail. The tests
 * wait on game time, so several of them rest on exact spans of seconds.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The raid's wall, which shows the guild's bosses, rewards and rankings, and the banners that lead there.</summary>
public sealed class RaidWallJourneys
{
    /// <summary>
    /// Asks for the manager at each use, so that an assertion reads the current instance and not
    /// one kept from an earlier moment.
    /// </summary>
    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    [Fact]
    public void RewardsComeInPagesAndARefusedCollectionKeepsThem() => Journey.Play(game =>
    {
        // Twelve rewards at ten to a page give pages of 10 and 2, so both a full page and a short
        // last one are seen.
        game.StartInGuild(draft => draft.LeaveRaidRewards(12));
        var wall = game.OpenRaidWall();
        game.Tap("tab/2");
        game.WaitUntil(() => wall.Rows.Entries.Count == 10);
        game.Line.Mishaps[ApiPaths.RaidEventGetAward] = Mishap.Refused;
        game.Tap("btnAward#1");
        game.Answer("903");
        // The refused reward must be gone neither from the rows nor from the cache. The cache
        // counts 10 and not 12 because it holds the page on show.
        Assert.Equal((10, 10), (wall.Rows.Entries.Count, Raid.cache[RaidEventStatus.canGetAward].Count));

        game.Line.Mishaps.Clear();
        game.Tap("page/right");
        game.WaitUntil(() => game.Shows("2  /  2") && wall.Rows.Entries.Count == 2);
        game.Tap("btnAwardAll");
        game.Tap("ok");
        // Collecting all from page two takes that page's two rewards: 12 - 2 leaves 10, which fit
        // on one page, and the wall has to go back to it from a page that no longer exists.
        game.WaitUntil(() => game.Shows("1  /  1") && wall.Rows.Entries.Count == 10);
        Assert.Equal(10, Raid.awardCount);
    });

    [Fact]
    public void ARefusedPointRewardStaysClaimable() => Journey.Play(game =>
    {
        // 16,000 points reach the rewards for 5,000 and 15,000 but not the one for 500,000, which
        // gives one tap something to claim and something to leave.
        game.StartInGuild(draft => draft.Get<RaidScores>().Credit(draft.Player.Id, 16_000));
        game.OpenRaidWall();
        game.Tap("btn3");
        game.Line.Mishaps[ApiPaths.RaidPersonalPtReward] = Mishap.Refused;
        game.Tap("mainBtn");
        game.Answer("903");
        // After a refusal no award may be shown and no reward may be noted as claimed.
        Assert.Equal((null, 0), (game.Find<AwardListView>(), Raid.personalPtRewardIdList.Count));
        // Claimable rewards come first, the highest leading, and those out of reach follow. A
        // claimed one goes to the very end, as the later check of the same order shows.
        Assert.Equal([15_000, 5000, 500_000], Order()[..3]);

        game.Line.Mishaps.Clear();
        var points = DataManage.Player.gachaPt;
        // The second tap must not claim the next reward, which moves up under the button: 5,000
        // still leads the list afterwards, and the points have grown by a single 500.
        game.Tap("mainBtn", times: 2);
        game.WaitFor<AwardListView>();
        game.Wait(Sight.SecondsToRead);
        game.PressBack();
        game.WaitForControl("mainBtn");
        Assert.Equal((points + 500, 5000, 15_000), (DataManage.Player.gachaPt, Order()[0], Order()[^1]));
        game.PressBack();
        game.WaitForControl("btn3/=1");

        // Looks up the view and its rows anew at each call, since a claim reorders them.
        int[] Order() => [.. game.Find<RaidPersenalAwardView>()!.Rows.Entries.Select(reward => reward.pt)];
    });

    [Fact]
    public void ARewardWhoseReplyWasLostIsShownThoughItsListHasClosed() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.Get<RaidScores>().Credit(draft.Player.Id, 16_000));
        game.OpenRaidWall();
        game.Tap("btn3");
        game.Line.Mishaps[ApiPaths.RaidPersonalPtReward] = Mishap.Lost;
        game.Tap("mainBtn");
        // The list may be closed only once the claim is on its way, or there would be no lost
        // reply to recover from.
        game.WaitUntil(() => game.Line.RequestsTo(ApiPaths.RaidPersonalPtReward).Count > 0);
        game.PressBack();

        game.WaitFor<AwardListView>();
        // The wait for the lost reply ends in a logged timeout, which is part of this test and has
        // to be announced as expected.
        game.ExpectErrors("api WaitTimeout 10. api:" + ApiPaths.RaidPersonalPtReward);
    });

    [Fact]
    public void PullingTurnsTheRankingsPagesButNotPastTheLast() => Journey.Play(game =>
    {
        game.StartInGuild(draft =>
        {
            draft.RankTheGuilds();
            // These 25 guilds bring the ranking to 34, a page of 30 and one of 4. Their points run
            // from 100 to 124, so no two of them tie.
            for (var number = 0; number < 25; number++)
            {
                var founder = draft.Get<PlayerStore>().Add($"DJ{number}");
                founder.Rank = 8;
                founder.Gold = 60_000;
                var guild = draft.Get<Guilds>().Create(founder, $"楽団{number}", Clubs.OpenCharter);
                draft.Get<RaidScores>().CreditGuild(guild.Id, 100 + number);
            }
        });
        game.OpenRaidWall();
        game.Tap("btn2");
        var list = game.WaitFor<MyRankView>();
        game.WaitUntil(() => list.itemList.Count == 30);

        // A page turns when the list is pulled on beyond its end, so the list is first brought to
        // that end.
        list.scroll.ScrollTo(Axis.Vertical, 0);
        Pull(300);
        Assert.Equal((30, 4), (list.startIndex, list.itemList.Count));
        // On the last page neither a long pull nor a short one may move the start, which stays at
        // 30. A long pull the other way then returns to 0.
        Pull(300);
        Pull(20);
        Assert.Equal(30, list.startIndex);
        Pull(-300);
        Assert.Equal((0, 30), (list.startIndex, list.itemList.Count));

        game.Tap("btn1");
        game.WaitForText("4 位 ～ 10 位");
        game.Tap("RaidRankView(Clone)/tab/1");
        game.WaitFor<MyRankView>();
        game.Tap("RaidRankView(Clone)/tab/2");
        // startIndex counts from 0, so 3 begins the list at the fourth place. The check uses the
        // view found earlier, so that same instance must be shown again.
        game.WaitUntil(() => list is { startIndex: 3, itemList.Count: 11 });
        game.Tap("RaidRankView(Clone)/btn2");
        game.WaitUntil(() => game.Find<CommonWebView>()?.mainUrl.EndsWith("help-raid.html") == true);

        // Drags across the middle of the list, half the distance on either side of its centre: 300
        // runs from 150 below to 150 above. A negative distance drags downwards.
        void Pull(float up)
        {
            var from = list.scroll.Transform.ScreenRect.Centre - new Vector2(0, up / 2);
            game.Wait(0.5);
            game.Drag(from, from + new Vector2(0, up));
            game.Wait(1);
        }
    });

    [Fact]
    public void AGuildThatWasOvertakenSeesItOnTheWallToo() => Journey.Play(game =>
    {
        // With 3000 points the guild stands first until the other guilds receive theirs, which
        // happens while the wall is open.
        game.StartInGuild(draft =>
            draft.Get<RaidScores>().CreditGuild(draft.Get<Guilds>().GuildIdOf(draft.Player.Id), 3000));
        game.OpenRaidWall();
        game.WaitForText("1<size=15>位");
        game.Arrange(draft => draft.RankTheGuilds());

        game.Tap("btn2");
        game.WaitForControl("btn1");
        var place = game.Find<MyRankView>()!.myItem.data.rank;
        game.Tap("btn1");
        game.Wait(0.5);
        // Single also proves that one band and no more is marked as the guild's own. It must not
        // be the first, which the guild has lost.
        Assert.True(place > 1 && game.All<RankBand>().Single(band => band.myBg.ActiveSelf) != game.All<RankBand>().First());
        game.PressBack();
        game.WaitForText($"{place}<size=15>位");
    });

    [Fact]
    public void ACallIsHeardWhereverThePlayerIsButNotInAFight() => Journey.Play(game =>
    {
        // The player's own boss provides the fight in which the second call must go unheard.
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Zaza));
        game.OpenFriends();
        HearACall(true, mate: 0);
        game.PressBack();
        game.OpenRaidWall();
        game.Tap("btnFight");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        HearACall(false, mate: 1);

        // Plants the boss uncalled, so that the notice can come only from CallForHelp. The two
        // uses take different mates, so the name in the first notice can't be mistaken for the
        // second.
        void HearACall(bool isHeard, int mate)
        {
            var name = "";
            game.Arrange(draft =>
            {
                var caller = draft.RaidMates()[mate];
                name = draft.Get<Cards>().Get(caller).Name;
                draft.Get<Raids>().CallForHelp(caller, draft.PlantBoss(caller, RaidNights.Zururu, isCalled: false));
            });
            game.Wait(1);
            Assert.Equal(isHeard, game.Shows(LanguageManager.Get("raidCallHeard", name)));
        }
    });

    [Fact]
    public void ACallABlowAndACalmingReachTheOpenWall() => Journey.Play(game =>
    {
        game.StartInGuild();
        var wall = game.OpenRaidWall();
        game.WaitForText("いまはボスがいません");
        game.Arrange(draft =>
        {
            var mate = draft.RaidMates()[0];
            draft.Get<Raids>().CallForHelp(mate, draft.PlantBoss(mate, RaidNights.Zaza, isCalled: false));
            draft.StrikeBoss(draft.Player.Id, bossId: 1, damage: 10);
        });
        game.WaitForControl("btnAssist");
        Assert.False(wall.noItemTip.ActiveSelf);

        // Takes about half the boss's health, while the wall stays open and has to follow.
        game.Arrange(draft => draft.StrikeBoss(draft.RaidMates()[1], bossId: 1, draft.Get<Bosses>().Find(1)!.Hp / 2));
        game.WaitForText("50%");
        var gauge = Assert.Single(wall.itemList).blood;
        // Just after the blow the lost part still stands near the full mark, and it is switched
        // off once it has run down.
        Assert.True(gauge.lost is { Enabled: true, Fill: > 0.9f });
        game.WaitUntil(() => !gauge.lost.Enabled);

        // Read before the last blow, because the wait below looks for a change from this value. A
        // strike without a damage figure finishes the boss.
        var points = wall.standing.guildPt.Value;
        game.Arrange(draft => draft.StrikeBoss(draft.RaidMates()[0], bossId: 1));
        game.WaitForControl("tab/=1");
        game.WaitUntil(() => wall.standing.guildPt.Value != points);
        Assert.Empty(wall.itemList);
    });

    [Fact]
    public void APastBossTellsWhatItHasBroughtTheGuild() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.StrikeBoss(draft.Player.Id, draft.PlantBoss(draft.Player.Id, RaidNights.Kankan)));
        game.OpenRaidWall();
        game.Tap("tab/3");
        game.WaitFor<BossReport>();

        // This is the guild's one boss, so the points in its report and the guild's total must
        // agree.
        Assert.Equal(("200", 200), (game.Find<BossReport>()!.winPt.Value, Raid.guildPt));
    });

    [Fact]
    public void EveryBossHasAnIcon() => Journey.Play(game =>
    {
        game.StartInGuild();
        Assert.All(MasterDataManage.All<MRaidBoss>(), boss =>
        {
            // A fresh image for each boss, as a sprite left from the one before would hide a
            // missing icon.
            var icon = new SceneObject("icon").Add<GameImage>();
            RaidEventManager.SetBossIcon(icon, new RaidEventData(boss.id));
            Assert.NotNull(icon.Sprite);
        });
    });

    /// <summary>
    /// One penlight returns in 360 seconds. Twenty minutes are 1200 seconds, so three are back and
    /// the rest of the time is still running; 600 minutes would give 100, but the count stops at
    /// 10.
    /// </summary>
    [Theory]
    [InlineData(20, "3/10")]
    [InlineData(600, "10/10")]
    public void PenlightsThatCameBackInAnAbsenceAreThere(int minutes, string shown) => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.Player.RaidEnergy = new Energy(0, draft.Now - minutes * 60_000));
        game.OpenRaidWall();
        Assert.Equal(shown, game.WaitFor<RaidEnPanel>().label.Value);
    });

    [Fact]
    public void PenlightsCountUpAndAreRefilledOnlyWhenShort() => Journey.Play(game =>
    {
        // 340 of the 360 seconds for the next penlight have passed, so the wait of 20 brings the
        // ninth and a further 360 the tenth.
        game.StartInGuild(draft => draft.Player.RaidEnergy = new Energy(8, draft.Now - 340_000));
        game.OpenRaidWall();
        game.WaitForText("8/10");
        game.Wait(20);
        Assert.True(game.Shows("9/10"));
        game.Wait(360);
        Assert.True(game.Shows("10/10"));
        // At 10/10 the button must answer with a message instead of a refill.
        game.Tap("addBtn");
        game.Answer("raidBoss11");
    });

    [Fact]
    public void TheWallCountsDownToTheNextFeverFromTheEndOfThis() => Journey.Play(game =>
    {
        game.StartInGuild();
        game.OpenRaidWall();
        // The game starts within a fever of at most 600 seconds, so 601 reach past its end. The
        // time below lacks its last digit, so 20:00 to 20:09 pass.
        game.WaitForText("次のゴールデンタイムまで", seconds: 601);
        Assert.True(game.Shows("00:20:0"));
    });

    [Fact]
    public void TheBannerFollowsFeverRareBossesAndTheGuild() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.KnowDaidara());
        var banner = game.WaitFor<RaidEventMypage>();
        var storyBtn = game.Find<MyPage>()!.StoryBtn.Transform;
        var place = storyBtn.AnchoredPosition;
        Assert.InRange(banner.surTime, 570, 600);

        // This boss is not rare and has an hour left. It stays on the wall to the end, which is
        // why the banner can still say it is on air between fevers.
        Call(mate: 0, RaidNights.Zaza);
        game.Wait(1);
        Assert.False(game.Shows("レア"));
        Call(mate: 1, RaidNights.Daidara);
        game.WaitForText("レア");
        // Bosses are numbered in the order they were planted, so 2 is the rare one.
        game.Arrange(draft => draft.StrikeBoss(draft.RaidMates()[0], bossId: 2));
        game.WaitUntil(() => !game.Shows("レア"));
        // This rare boss leaves because its minute runs out, with no blow to tell the client.
        Call(mate: 2, RaidNights.Daidara, minutesLeft: 1);
        game.WaitForText("レア");
        game.WaitUntil(() => !game.Shows("レア"), seconds: 61);
        // 1 + 60 + 540 seconds outlast the 600 of the first fever. The 20 minutes after that end
        // just inside the next one, so surTime is again close to 600.
        game.Wait(540);
        Assert.True(game.Shows("ただいま放送中"));
        game.Wait(20 * 60);
        Assert.InRange(banner.surTime, 540, 600);
        banner.FeverEnd();
        game.WaitForText("ただいま放送中");

        // The button must have moved first, or finding it in its old place on the wall would prove
        // nothing.
        game.WaitUntil(() => storyBtn.AnchoredPosition != place);
        game.OpenRaidWall();
        Assert.Equal(place, storyBtn.AnchoredPosition);
        game.Arrange(draft => draft.Get<Guilds>().Remove(draft.Get<Guilds>().GuildOf(draft.Player.Id)!, draft.Player.Id));
        game.WaitForHome();
        Assert.False(banner.Owner.IsActive || game.CanTap("ghost"));

        void Call(int mate, int kind, int minutesLeft = 60) => game.Arrange(draft =>
        {
            var caller = draft.RaidMates()[mate];
            draft.Get<Raids>().CallForHelp(caller, draft.PlantBoss(caller, kind, minutesLeft: minutesLeft, isCalled: false));
        });
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewMemberIsOfferedTheRaidAtOnceAtHomeAndOnTheMap(bool isOnTheMap) => Journey.Play(game =>
    {
        game.Server.OpenTown();
        game.StartAs(Prepared.MidGame);
        if (isOnTheMap) game.OpenMap();
        // The player joins while home or the map is already open, so the way to the wall must
        // appear there without a new start.
        game.Arrange(draft => draft.JoinRaidGuild());
        game.OpenRaidWall();
    });

    [Fact]
    public void TheBannersCountOfRewardsLeavesTheRareBossLegible() => Journey.Play(game =>
    {
        game.StartInGuild(draft =>
        {
            draft.LeaveRaidRewards(count: 12);
            draft.FillTheWall();
        });
        game.WaitForText("レア");

        var count = game.Find<RaidEventMypage>()!.Owner.GetInTree<NumberTips>()!.Transform.ScreenRect;
        var rare = game.All<Text>().Single(text => text.Value == "レア").Transform.ScreenRect;
        // Edges that merely touch, or rectangles that don't meet, are fine; an overlap needs both
        // width and height. Twelve rewards make the count two digits wide.
        Assert.False(count.Intersect(rare) is { Width: > 0, Height: > 0 });
    });
}
