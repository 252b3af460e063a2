/*
 * Drives the result screen through its steps: banner, sheet with experience and gold, rank-up,
 * first-clear rewards, drops and last panel. Most tests fight a quest until
 * BattleResultPanelScript or one of its parts appears, then compare the shown numbers with
 * DataManage.Player. SecondsUntil times the steps, and Overhear notes the events they send, so it
 * has to be called before the step in question. Other tests open a result or popup directly,
 * without a fight that was won.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Play.Tests;

/// <summary>The result screen from the banner to its last panel.</summary>
public sealed class ResultJourneys
{
    [Fact]
    public void AFirstWinTakesItsStepsInTheirOrderAndTimes() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        game.PlantDrops("10-100111-1|30-30010-3");
        var heard = Overhear();
        // Kept from before the victory, because the sheet shows the gain and the player's data
        // holds only the sum.
        var gold = DataManage.Player.gold;
        var result = game.RoutUntil<BattleResultPanelScript>();
        // The panel opens before the server's reply is in. The timing starts with the reply, so
        // that the line's delay doesn't count.
        game.WaitUntil(() => result.brdata is not null);
        Assert.Equal(1.7, SecondsUntil<ResultSheet>(game), 0.05);
        Assert.Equal($"+{DataManage.Player.gold - gold:N0}", result.panel_2.goldTxt.Value);

        // The experience is exactly enough for the new rank. So the bar ends at 0, and doesn't run.
        Assert.Equal(0.55, SecondsUntil<RankUpAnima>(game), 0.1);
        Assert.Equal("2", game.Find<RankUpAnima>()!.rankText.Value);
        game.Tap("RankUpAnima");
        game.Wait(1);
        game.Tap("RankUpAnima", times: 4);
        game.WaitFor<FirstClearRewardAnima>();
        game.Wait(1.2);
        game.PressBack();
        game.Tap("continueBtn", times: 3);
        Assert.Equal(2, SecondsUntil<DropList>(game), 0.15);
        game.TapAt(new Vector2(100, 300));
        // Counts entries and not pieces: the three of the second drop are one entry.
        Assert.Equal(2, result.panel_4.rewardItemNum);

        game.Tap("BattleResultWin/Panel_4/keepBtn", times: 2);
        game.WaitForControl("BattleResultWin/Panel_1/worldMapBtn");
        // The numbers are sent by the panels themselves, the words come from Overhear. Any step
        // out of turn changes the line.
        Assert.Equal("end first-clear 1 2 last-panel 3", string.Join(' ', heard));
        game.Tap("BattleResultWin/Panel_1/myPageBtn");
        game.WaitForHome();
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABandThatHasFallenIsNotCalledUnharmed(bool isRevived) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        if (isRevived)
        {
            game.FellTheHeroes();
            game.Tap("reliveBtn");
            game.Answer("huafeishuijinfuhuoqueren");
            game.WaitForControls();
        }

        game.RoutUntil<BattleResultPanelScript>();
        // The turns belong to the same report, so once they show, a missing remark is really
        // missing and not just late.
        game.WaitForText("ターン");
        Assert.Equal(!isRevived, game.Shows("全員無事"));
    });

    [Fact]
    public void TheStageStaysDimWhileADefeatIsReported() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        game.FellTheHeroes();
        game.Tap("quitBtn");
        // Holds back the reply, so that the panel is seen while it has no data yet.
        game.Line.Delay = 1;
        game.Answer("fangqifuhuoqueren");
        var result = game.WaitFor<BattleResultPanelScript>();
        Assert.Equal((null, true), (result.brdata, result.banner.gloom.IsActive));
    });

    [Fact]
    public void OneTapEndsAllCountingOnTheTrueNumbers() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.StartQuest("5-3");
        var result = game.RoutUntil<BattleResultPanelScript>();
        game.Tap("Panel_2");
        // Much shorter than the counting would take by itself, so only the tap can have ended it.
        game.Wait(0.15);

        var sheet = result.panel_2;
        var player = DataManage.Player;
        Assert.True(result.canNext);
        Assert.Equal(player.nowExp / player.maxExp, sheet.rankExpImg.Fill);
        // The space before the number keeps 15 from passing for 5.
        Assert.EndsWith($" {player.maxExp - player.nowExp}", sheet.nextRankNeedExpValue.Value);
        // Both sides are shares of the way to the next level, compared unit by unit in the same
        // order.
        Assert.Equal(
            result.brdata!.updatedUnits.Select(each => each.unit.nowExp / each.unit.nowMaxExp),
            sheet.resultItemList.Select(head => head.getNowExpBarWidthSize));
    });

    [Fact]
    public void TheHighestRankPromisesNoOther() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft => draft.ReachRank(int.MaxValue));
        Assert.Equal("最高ランク", game.Find<UserInfoPanel>()!.nextRank.Value);
        game.StartQuest("5-3");
        var sheet = game.RoutUntil<BattleResultPanelScript>().panel_2;
        game.Tap("Panel_2");
        game.Wait(0.15);
        // At the top there is nothing left to gain: the bar is full, the text replaces the missing
        // experience, and the gain is hidden.
        Assert.Equal((1, "最高ランク", false),
            (sheet.rankExpImg.Fill, sheet.nextRankNeedExpValue.Value, sheet.addExpValue.Owner.ActiveSelf));
    });

    /// <summary>
    /// The experience is a total, so 50 to 350 reads EXP+300. Exactly 100 reaches level 2 with an
    /// empty bar, and 350 lies halfway through level 3. At level 40, the unit's maximum, the remark
    /// gives way to the sign for the highest level and the bar stays full.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, 0, "EXP+0", 0)]
    [InlineData(1, 50, 3, 350, "EXP+300", 0.5)]
    [InlineData(1, 50, 2, 100, "EXP+50", 0)]
    [InlineData(39, 32_000, 40, 33_540, null, 1)]
    [InlineData(40, 33_540, 40, 33_540, null, 1)]
    public void AUnitsBarEndsOnItsRealLevelWithinASecond(
        int lvBefore, int expBefore, int lv, int exp, string? remark, double fill) =>
        Journey.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial);
            // A copy, so that the changes don't touch the player's own unit.
            var unit = DataManage.GetInstance().unitList[1].Clone();
            unit.lv = lv;
            unit.exp = exp;
            unit.maxLevel = 40;
            var head = ResoucesManage
                .LoadPrefab<ResultHeadItemScript>(PrefabPaths.RESULT_HEAD_ITEM_PATH, SceneConstant.UIContainer)!;
            head.setData(new BattleResultUnitData(lvBefore, expBefore, unit));
            // The item must begin at the old level and climb from there, not show the new one at
            // once.
            Assert.Equal(lvBefore, head.unitLevel);
            game.Wait(1.15);

            Assert.Equal(($"{lv}", remark is null), (head.unitItem.levelTxt.Value, head.lvmaxImg.ActiveSelf));
            Assert.Equal(remark, head.remarkTxt.Owner.ActiveSelf ? head.remarkTxt.Value : null);
            Assert.Equal(fill, head.getNowExpBarWidthSize, 0.15);
        });

    [Fact]
    public void ARefusedReportCanBeSentAgain() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Refused;
        game.RoutUntil<MessageBox>();
        game.Tap("MessageBox/enterBtn");
        // Tapped three times, as by an impatient player. The exact number of crystals below would
        // betray a reward that was given more than once.
        game.Tap("resendBtn", times: 3);
        game.FightToResult();
        Assert.Equal(330, DataManage.Player.coin);
    });

    [Fact]
    public void AResultThatCannotBeReadStillLeadsHome() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        // Here a reply does arrive, but it can't be read, so there is no result to show and only
        // the way home is left.
        game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Garbled;
        game.RoutUntil<MessageBox>();
        game.Answer(ApiInfoCode.ServerFailure);
        game.Tap("unreported/myPageBtn");
        game.WaitForHome();
        game.ExpectErrors("lacks API_INFO");
    });

    [Fact]
    public void ThePlayersBarRunsFullOnceForEachRank() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.ClearUpTo(110503));
        game.StartQuest("1-1");
        // Brings enough experience to pass two ranks in one victory.
        game.PlantDrops("66-0-100");
        var bar = game.RoutUntil<ResultSheet>().rankExpImg;
        var last = bar.Fill;
        var restarts = 0;
        game.EveryFrame(() =>
        {
            // Within a rank the bar only grows, so a fall from one frame to the next marks a new
            // rank. Reaching rank 3 takes two of them.
            if (bar.Fill < last) restarts++;
            last = bar.Fill;
        });

        Assert.Equal(2.05, SecondsUntil<RankUpAnima>(game), 0.15);
        Assert.Equal((3, 2), (DataManage.Player.rank, restarts));
        Assert.Equal(DataManage.Player.nowExp / DataManage.Player.maxExp, bar.Fill);
    });

    [Fact]
    public void TheBarOfARankThatIsJustReachedIsEmpty() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.ClearUpTo(110503));
        game.StartQuest("1-1");
        game.PlantDrops("66-0-100");
        var bar = game.RoutUntil<ResultSheet>().rankExpImg;
        var player = DataManage.Player;
        // A value that is neither empty nor right, so that the bar can't pass by being left alone.
        bar.Fill = 0.7f;
        // Takes away what goes beyond the rank's threshold, so the player stands exactly on it and
        // the bar's share is 0.
        player.experience -= (int)player.nowExp;
        game.WaitFor<RankUpAnima>();
        Assert.Equal(0, bar.Fill);
    });

    [Fact]
    public void ASampleNeedsNoServerAndAMatchGoesStraightToTheLastPanel() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var rival = JsonNode.Parse(BattlePVPQuestData.PVPpbm(Bands.Rivals(playerId: 77, level: 5)))!;
        rival["playerId"] = 77;
        rival["name"] = "ソラ";
        // The rival goes in as a string within the array, and not as an object, hence the
        // ToJsonString.
        BattleData.GetInstance().PVPDecode(new JsonArray(rival.ToJsonString()), Bands.Fireworks(level: 5), new PVPUserData(), []);
        var heard = Overhear();
        // Opens the panel as a sample by testInt, with no fight fought and no report to wait for.
        InstantiateController.Open<BattleResultPanelScript>(PrefabPaths.BATTLE_RESULT_PATH, view => view.testInt = 1);

        Assert.Equal(2.2, SecondsUntil<FinalPanel>(game), 0.1);
        // Leaves time for a late event. The lack of 1 and 2 shows that the earlier panels were
        // skipped.
        game.Wait(3);
        Assert.Equal("last-panel 3", string.Join(' ', heard));
    });

    [Fact]
    public void TheTutorialsFirstBattleShowsItsThreeTreasuresAndReportsNothing() => Journey.Play(game =>
    {
        game.EnterBattle(BattleSetUp.FirstBattle);
        game.WaitFor<BattleUIManage>();
        var heard = Overhear();
        // Entering the battle may have sent requests. From here on only those of the result would
        // be found.
        game.Line.Requests.Clear();
        BattleResultPanelScript.OpenFor(isWin: true);
        var result = game.TapThroughResultUntil<DropList>();

        Assert.Equal(("はじめての音合わせ", 3), (result.bgImage.titleTxt.Value, result.panel_4.rewardItemNum));
        Assert.Equal("1 2", string.Join(' ', heard));
        Assert.False(game.CanTap("sellBtn"));
        Assert.Empty(game.Line.Requests);
    });

    [Fact]
    public void HomeCelebratesARankFromAPresent() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // The flag has to be set before the event is posted, since the event only asks for the
        // check.
        PresentBoxManager.GetInstance().isLevelUp = true;
        EngineEventManager.Post(EngineEventType.MYPAGE_CHECK_PLAYER_RANK_UP);
        var popup = game.WaitFor<RankUpAnima>();
        Assert.Equal(("24", ""), (popup.rankText.Value, popup.coinText.Value));
        game.Wait(1);
        game.PressBack();
        game.Wait(0.5);
        // The variable still holds the object, so the comparison comes true only by the type's own
        // operator, once the popup is gone.
        Assert.True(popup == null && game.CanTap("StoryBtn"));
    });

    [Fact]
    public void FirstClearRewardsBeginWithMoney() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // Handed over in the order 10, 30, 63 and expected as 63, 30, 10, so the popup must sort
        // them itself.
        FirstClearRewardAnima.Open([new(10, 100111, 1, 0), new(30, 30010, 2, 0), new(63, 0, 3, 0)]);
        game.Wait(0.1);
        Assert.Equal([63, 30, 10], game.All<GetRewardItem>().Select(row => row.reward!.type));
        Assert.Equal(new Vector2(745, 270), game.Find<FirstClearRewardAnima>()!.rewardGrid.Transform.Size);
    });

    [Fact]
    public void ThePlainResultLeadsHome() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        // Opened straight over the running fight, which is neither won nor reported.
        InstantiateController.Open<BattleResult>(PrefabPaths.BATTLE_RESULT_OLD_PATH);
        game.Tap("myPageBtn");
        game.WaitForHome();
    });

    private static double SecondsUntil<T>(Journey game) where T : class
    {
        // Counts from this call, so any waiting that the test did before isn't part of the result.
        var start = Clock.RealTime;
        game.WaitFor<T>();
        return Clock.RealTime - start;
    }

    // From now on collects the events by which the tutorial follows the result, as one word for each.
    private static List<string> Overhear()
    {
        // Returned at once and filled later by the listeners, so it must be read only after the
        // steps have run.
        List<string> heard = [];
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.OnBattleEnd, _ => heard.Add("end"));
        EngineEventManager.GetInstance()
            .AddEventListener(EngineEventType.OnBattleResultPanelONclick, e => heard.Add($"{e.eventParams}"));
        GlobalEvent.inst.AddEvent(GlobalEventType.FirstClear, _ => heard.Add("first-clear"));
        GlobalEvent.inst.AddEvent(GlobalEventType.TutorialWaitSomething, senders =>
        {
            // Others may send the same event. It counts only if the result panel is the one and
            // only sender.
            if (senders is [BattleResultPanelScript]) heard.Add("last-panel");
        });
        return heard;
    }
}
