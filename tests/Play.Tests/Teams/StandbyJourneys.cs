/*
 * Edits a team on the standby screen by taps and then compares three things: the team stored on
 * the server, the request that starts the battle, and the fighters in BattleData. Many tests begin
 * with Prepare, which starts a MidGame save with friends who lend units, and Open, which chooses
 * the quest before the screen opens. A borrowed unit has to appear among the fighters but not in
 * the stored team. Some tests also break the line or have the start refused, to see what the
 * screen keeps.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The standby screen before a fight, where the team is chosen and a friend's unit can be borrowed.</summary>
public sealed class StandbyJourneys
{
    /// <summary>
    /// Units that friends lend. With the default friends of Prepare, ソラ brings スズナ and るりるり brings
    /// ヨル.
    /// </summary>
    private const int Suzuna = 300711, Yoru = 500711;

    [Fact]
    public void TheStandbyShowsTheQuestInTheLightOfItsBattle() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.GoToStandby("1-1");
        var light = game.WaitFor<QuestPreview>().stage.Color;
        // White is ruled out first, so that the comparison below can't pass just because no light
        // was set on either side.
        Assert.NotEqual(Color.White, light);

        game.Tap("StartBattleBtn");
        game.WaitFor<WaveTitle>();
        Assert.Equal(light, BattleData.GetInstance().questData.color);
    });

    [Fact]
    public void AFriendsUnitAndItsUnionSkillFightAndAreNotSaved() => Journey.Play(game =>
    {
        var screen = Prepare(game);
        var band = game.Stored(TeamKind.Quest);
        game.Tap("friendBtn");
        game.Tap("=ソラ");
        // All four places are taken, so the tap on ソラ marks nobody until place3 has been emptied.
        Assert.DoesNotContain(screen.friendUnitList.Units, screen.friendUnitList.IsMarked);
        game.Tap("makeRoomBtn");
        game.Tap("place3");
        game.Tap("friendBtn");
        game.Tap("=るりるり");
        // ヨル is already borrowed, so this tap is answered with a message and the mark stays where
        // it is. Another tap on るりるり gives ヨル back, and only then can ソラ be chosen.
        game.Tap("=ソラ");
        game.Answer("zhinengyongyigehaoyoumoling");
        Assert.Equal("ヨル", screen.friendUnitList.Units.Single(screen.friendUnitList.IsMarked).name);
        game.Tap("=るりるり");
        game.Tap("=ソラ");
        game.Tap("goBtn");
        game.Tap("=夏の夜の各駅停車");
        // Three quick taps must lead to a single request, which Assert.Single checks below.
        game.Tap("StartBattleBtn", times: 3);
        game.WaitForControls();

        var start = Assert.Single(Starts(game));
        var battle = BattleData.GetInstance();
        // The request carries the friend's id apart and lists only the player's three units. With
        // the fourth id of the old team added, the list must equal the team stored before.
        Assert.Equal(
            ($"{FriendManager.Instance.getFriendByName("ソラ")!.playerID}", band),
            (start.Sent("friendId"), $"{start.Sent("units")},{band.Split(',')[3]}"));
        Assert.Equal(["ミナモ", "ホムラ", "タマキ", "スズナ"], battle.questData.friendList.Select(unit => unit.name));
        Assert.DoesNotContain(DataManage.GetInstance().friendUnitList, unit => unit.name == "スズナ");
        Assert.Equal([null, null, true], battle.unionSkillDatas.Select(skill => skill?.isFriend));
        // The borrowed union skill was used in the battle, but nothing of it may be stored.
        Assert.Equal(("", false), (game.StoredUnions(), SceneConstant.waitPanle.Owner.IsActive));
        game.FightToResult();
    });

    // The team is ミナモ, ホムラ, タマキ and ルリ. The second column names the members after the fight by the places that they had
    // before. In the list of units, item_4 is ルリ.
    [Theory]
    [InlineData("place3 item_4", "0 1 2 3")]
    [InlineData("place3 friend", "0 1 2 3")]
    [InlineData("place1 friend", "0 1 2 3")]
    [InlineData("place3 friend friend", "0 1 2 3")]
    [InlineData("place1 place3 item_4 friend", "0 3 2 1")]
    [InlineData("place3 friend place0 item_4", "3 1 2 0")]
    [InlineData("place3 place2 item_4 place0 item_0 friend", "0 1 3 2")]
    public void AfterALoanTheTeamIsAsItWas(string taps, string kept) => Journey.Play(game =>
    {
        Prepare(game, draft => draft.PlugInUnionSkills());
        var band = game.Stored(TeamKind.Quest).Split(',');
        var unions = game.StoredUnions();
        foreach (var tap in taps.Split(' '))
        {
            // "friend" stands for three taps: open the friends, tap ソラ, go back. A second "friend"
            // in a row therefore gives the unit back.
            string[] steps = tap == "friend" ? ["friendBtn", "=ソラ", "goBtn"] : [tap];
            foreach (var step in steps) game.Tap(step);
        }

        game.Tap("StartBattleBtn");
        game.WaitForControls();
        // The place of the loan goes back to the member who is missing. In "place1 place3 item_4
        // friend", ルリ takes the first free place, 1, and the friend takes 3. ホムラ is left over and
        // gets place 3, which makes "0 3 2 1".
        Assert.Equal(string.Join(',', kept.Split(' ').Select(place => band[int.Parse(place)])), game.Stored(TeamKind.Quest));
        // The union skills are compared only where the members end up in their old places.
        if (kept == "0 1 2 3") Assert.Equal(unions, game.StoredUnions());
    });

    [Fact]
    public void AUnitThatWasTakenOffTheTeamCanBeSoldAtOnce() => Journey.Play(game =>
    {
        // The other teams are removed, so the quest team is the only one that could still hold the
        // unit.
        var screen = Prepare(game, draft => draft.Player.Teams.RemoveAll(team => team.Kind != TeamKind.Quest));
        // The unit is read before the tap, since place3 is empty afterwards.
        var unit = screen.unitTeamPVEPanel.GetNowPageData()[3];
        game.Tap("place3");
        game.Hold("item_4");
        foreach (var tap in (string[])["ChangePanelBtn", "sellBtn", "MessageBox/enterBtn"]) game.Tap(tap);
        // The screen is never left in between, so taking the unit off has to count for the sale
        // without closing the standby first.
        game.WaitUntil(() => DataManage.GetInstance().GetUserUnitData(unit.unitId) is null);
    });

    [Fact]
    public void AFriendLeftOnAnotherPageIsNotBorrowedAndMakesWay() => Journey.Play(game =>
    {
        var screen = Prepare(game);
        foreach (var tap in (string[])["page1", "friendBtn", "=ソラ", "goBtn", "StartBattleBtn"]) game.Tap(tap);
        // Page 1 holds nobody but the borrowed unit, and such a team is not allowed to start.
        game.Answer("meiyoubiandui");
        foreach (var tap in (string[])["page2", "friendBtn", "=るりるり", "goBtn", "page0", "StartBattleBtn"]) game.Tap(tap);
        // Only one unit is on loan at a time: choosing るりるり on page 2 took スズナ off page 1. That
        // leaves four members, none, the loan, and none.
        Assert.Equal([4, 0, 1, 0], screen.unitTeamPVEPanel.Pages.Select(page => page.GetDataList().Count));

        game.WaitForControls();
        // The battle starts from page 0, so the loan on page 2 must not be sent along.
        Assert.Null(Assert.Single(Starts(game)).Sent("friendId"));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFormerFriendsUnitStaysBehind(bool isLineDown) => Journey.Play(game =>
    {
        var screen = Prepare(game);
        foreach (var tap in (string[])["place3", "friendBtn", "=ソラ", "goBtn"]) game.Tap(tap);
        // The skill panel lies over the standby when the friendship ends, so the news has to get
        // through to the screen beneath.
        game.Tap("union2");
        game.WaitFor<UnitCombinedSkillPanel>();
        if (isLineDown) game.Line.State = LineState.LosingReplies;
        // The friendship ends on the server only; the game has to learn of it, in one case after a
        // broken line.
        game.Arrange(draft => draft.Get<Friendships>().Remove(Neighbours.Named(draft, "ソラ").Id, draft.Player.Id));
        if (isLineDown) game.SleepWhileTheLineBreaks(60);

        game.WaitForText("ソラさんのユニットは");
        game.Tap("friendBtn");
        game.WaitForControl("=るりるり");
        Assert.Equal(["ヨル"], screen.friendUnitList.Units.Select(unit => unit.name));
        game.Tap("goBtn");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        // The place of the lost unit stays empty, and the fight begins with the three others.
        Assert.Equal(["ミナモ", "ホムラ", "タマキ"], BattleData.GetInstance().questData.friendList.Select(unit => unit.name));
    });

    [Fact]
    public void TheTrainStopsAtAWindowAndKeepsTheChoiceThroughItsFilters() => Journey.Play(game =>
    {
        var screen = Prepare(game, friends: [Suzuna, .. Enumerable.Repeat(Yoru, 9)]);
        var train = screen.friendUnitList;
        foreach (var tap in (string[])["place3", "friendBtn"]) game.Tap(tap);
        game.Wait(1);
        game.Drag("friendUnitList/item_3", new Vector2(-430, 0));
        game.Wait(1);
        // The drag covers 430, but the train comes to rest at 500, so it moves on to the next stop
        // by itself.
        Assert.Equal(-500, train.scrollRect.Content!.AnchoredPosition.X, tolerance: 0.5);
        // The list is replaced by a copy with the same friends. Such a refresh must not move the
        // train.
        FriendManager.Instance.friendInfoList_myFriend = [.. FriendManager.Instance.friendInfoList_myFriend];
        game.Wait(1);
        Assert.Equal(-500, train.scrollRect.Content.AnchoredPosition.X, tolerance: 0.5);

        foreach (var tap in (string[])["elements/wind", "=ソラ", "elements/fire"]) game.Tap(tap);
        game.WaitForText(LanguageManager.Get("trainNoneOfElement"));
        game.Tap("elements/all");
        game.Wait(1);
        // The choice made under the wind filter has to outlast the fire filter, which shows
        // nobody, and still be marked among all ten.
        Assert.Equal((10, "スズナ"), (train.Units.Count(), train.Units.Single(train.IsMarked).name));
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheStoryPlaysOnlyBeforeANewQuest(bool isNew) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // The quest needs a scene before its battle, or the comparison at the end would prove
        // nothing.
        var quest = MasterDataManage.All<MQuest>().First(each => each.battleNovra.novraPreBattle != "");
        Open(game, quest, isNew);
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        Assert.Equal(isNew, game.ScenesSeen.Contains(quest.battleNovra.novraPreBattle));
    });

    /// <summary>
    /// With a cost of 9, the rows mean: 9 stamina starts at once; 8 stamina and 50 crystals buys a
    /// refill; 8 stamina and 49 crystals buys nothing and keeps the 49.
    /// </summary>
    [Theory]
    [InlineData(0, 50, true)]
    [InlineData(-1, 50, true)]
    [InlineData(-1, 49, false)]
    public void ShortStaminaIsOfferedForCrystals(int beyondCost, int crystals, bool starts) => Journey.Play(game =>
    {
        const int Cost = 9;
        Prepare(game, draft =>
        {
            draft.Player.Stamina = new(Cost + beyondCost, draft.Now);
            draft.Player.FreeCrystals = crystals;
            // No paid crystals are left, so the balance checked below comes from the free ones
            // alone.
            draft.Player.PaidCrystals = 0;
        });
        game.Tap("StartBattleBtn");
        if (beyondCost < 0)
        {
            game.Tap("MessageBox/enterBtn");
            game.Wait(2);
            // Buying stamina doesn't start the battle by itself; it takes another tap on the
            // button.
            Assert.Empty(Starts(game));
            Assert.Equal(starts ? 0 : crystals, DataManage.Player.coin);
            Assert.Equal(starts, game.CanTap("StartBattleBtn"));
            if (!starts) return;
            game.Tap("StartBattleBtn");
        }

        game.WaitForControls();
    });

    [Fact]
    public void ACostAboveTheCapIsRefusedOnlyWhenStaminaIsShort() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // One more than the cap can't be reached by refilling, so the screen refuses instead of
        // offering crystals.
        var cost = DataManage.Player.StaminaCap + 1;
        var quest = new DungeonQuest { id = 1, mission_en = cost, battleScene = "Maps/B02/B02_Map" };
        MyPageManager.GetInstance().Chosen = new ChosenDungeonQuest(quest, new DungeonItemData(), IsNew: false);
        StandbyUI.OpenForChosenQuest();
        game.Tap("StartBattleBtn");
        game.Answer("xingdonglichaochushangxian");

        // Stamina may stand above the cap. Once it covers the cost, the same quest starts, by the
        // path for special battles.
        DataManage.Player.missionEn = cost;
        game.Tap("StartBattleBtn");
        game.WaitUntil(() => game.Line.Requests.Exists(request => request.Path == ApiPaths.BATTLE_START_SPECIAL));
    });

    [Fact]
    public void ARefusedStartLeavesTheScreenAndAnUndoneEditIsSavedAgain() => Journey.Play(game =>
    {
        Prepare(game);
        var band = game.Stored(TeamKind.Quest);
        game.Tap("place3");
        game.Line.Mishaps[ApiPaths.BATTLE_START_NPC] = Mishap.Refused;
        game.Tap("StartBattleBtn");
        game.Tap("MessageBox/enterBtn");
        // The changed team was stored although the start itself was refused.
        Assert.NotEqual(band, game.Stored(TeamKind.Quest));

        // ルリ returns to the free place, which makes the team the same as at the beginning. It must
        // still be saved, because the server has the shorter one by now.
        game.Tap("item_4");
        game.PressBack();
        game.Wait(0.5);
        game.PressBack();
        game.WaitUntil(() => game.Find<StandbyUI>() == null);
        Assert.Equal(band, game.Stored(TeamKind.Quest));
    });

    [Fact]
    public void ARaidChecksItsOwnEnergyAndARefusedFightClosesOnlyThisScreen() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.PlantBoss(draft.Player.Id, RaidNights.Kankan));
        var choice = MyPageManager.GetInstance();
        var energy = EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);
        choice.Chosen = ChosenStoryQuest.Of(MasterDataManage.All<MQuestHard>().First());
        game.WaitUntil(() => RaidEventManager.GetInstance().cache[RaidEventStatus.canFight].Count == 1);
        RaidEventManager.OpenStandby(RaidEventManager.GetInstance().cache[RaidEventStatus.canFight][0]);
        // Opening the raid changes the chosen type but remembers the earlier one, which is needed
        // again when the raid screen closes.
        Assert.Equal((QuestType.Raid, QuestType.HardNPC), (choice.questType, RaidEventManager.GetInstance().lastQuestType));
        energy.Set(0, force: false);
        game.Tap("StartBattleBtn");
        game.WaitForText("ペンライトをぜんぶ充電しますか");
        game.Tap("MessageBox/cancelBtn");
        game.Find<StandbyUI>()!.NoStartRaidBattleEvent();
        game.WaitForText("行動力が足りません");
        game.Tap("MessageBox/cancelBtn");

        energy.Set(5, force: false);
        // The energy suffices now, so it is the missing guild that has the fight refused.
        DataManage.GetInstance().guildInfo = null;
        game.Tap("StartBattleBtn");
        game.Answer("raidBoss23");
        game.WaitForHome();
        Assert.Equal(QuestType.HardNPC, choice.questType);

        game.OpenTeams();
        // The same refusal arrives while the team screen is open and no standby is there; it must
        // not close that screen.
        EngineEventManager.Post(EngineEventType.RAID_CANNT_FIGHT, RaidEventManager.ERaidFailCode.NoGuild);
        game.Wait(2);
        Assert.True(game.CanTap("CloseBtn"));
    });

    /// <summary>
    /// The requests are filtered anew each time the result is read, and starts of other kinds, such
    /// as special battles, are not among them.
    /// </summary>
    private static IEnumerable<CarriedRequest> Starts(Journey game) =>
        game.Line.Requests.Where(request => request.Path == ApiPaths.BATTLE_START_NPC);

    /// <summary>
    /// The friends are made first, so arrange can already work with them. Without a list of its
    /// own, a test gets スズナ and ヨル.
    /// </summary>
    private static StandbyUI Prepare(Journey game, Action<Draft>? arrange = null, int[]? friends = null)
    {
        game.StartAs(Prepared.MidGame, draft =>
        {
            Neighbours.MakeFriends(draft, friends ?? [Suzuna, Yoru]);
            arrange?.Invoke(draft);
        });
        return Open(game, MasterDataManage.Require<MQuest>(110504), isNew: true);
    }

    private static StandbyUI Open(Journey game, MQuest quest, bool isNew)
    {
        // The quest has to be chosen before the screen opens, because OpenForChosenQuest takes no
        // argument and relies on this choice.
        MyPageManager.GetInstance().Chosen = new ChosenStoryQuest(quest, isNew);
        var screen = StandbyUI.OpenForChosenQuest()!;
        game.WaitForControl("StartBattleBtn");
        return screen;
    }
}
