using Yorunami.Server;
using static Yorunami.Client.ChatType;

namespace Yorunami.Play.Tests;

/// <summary>A press means what the player saw: nobody does in haste what they can't have read.</summary>
public sealed class PressJourneys
{
    private static bool IsInAFight =>
        SceneConstant.sceneController is { IsLeavingScene: true } or { sceneConstant: SceneEnum.Battle };

    /// <param name="result">What the first half leads to, and the second would put away or bring back.</param>
    [Theory]
    [InlineData("gacha-unit", "skipBtn", typeof(GachaResultsShowUI))]
    [InlineData("raid-awards", "btnAward", typeof(AwardListView))]
    [InlineData("account-password", "btnOk", typeof(MobileConfirmation))]
    [InlineData("friend-profile", "btnClose", typeof(FriendUIControl))]
    [InlineData("unit-detail", "CloseBtn", typeof(UnitAttributeUI))]
    [InlineData("help-page", "CommonWebView/btnClose", typeof(SettingGameHelpPanel))]
    [InlineData("pvp-lobby", "startRandomBattleBtn", typeof(PVPWaitingPanel))]
    [InlineData("pvp-search", "cancelBtn", typeof(PVPWaitingPanel), false)]
    [InlineData("disc-equip", "ButtonEmquip", typeof(DiskControl))]
    [InlineData("disc-linked", "ButtonTakeDown", typeof(DiskControl))]
    [InlineData("quest-prepare-tired", "MessageBox/enterBtn", typeof(StandbyUI))]
    [InlineData("quest-prepare-tired", "MessageBox/cancelBtn", typeof(StandbyUI))]
    [InlineData("team-chooser", "closeBtn", typeof(UnitTeamUI))]
    [InlineData("team-chooser", "UnitCombinedSkillItem0", typeof(Tips))]
    [InlineData("quest-friend", "goBtn", typeof(StandbyUI))]
    [InlineData("quest-friend-no-room", "makeRoomBtn", typeof(StandbyUI))]
    public void ADoubleClickActsOnce(string stop, string control, Type result, bool isThere = true) => Journey.Play(game =>
    {
        game.StartAt(stop, stop => stop.Arranged(draft => draft.PlugInUnionSkills()));
        game.Line.Requests.Clear();
        var edits = UnitTeamManager.GetInstance().Draft.EditCount;

        game.DoubleClick(control, pause: 0.33);
        game.Wait(2);

        Assert.Equal(isThere, game.All<Component>().Any(result.IsInstanceOfType));
        Assert.InRange(game.Line.Requests.Count(request => request.HasChanged), 0, 1);
        Assert.Equal(edits, UnitTeamManager.GetInstance().Draft.EditCount);
        Assert.False(IsInAFight);
    });

    [Fact]
    public void WhoGoesOnClickingAfterAQuestionKeepsTheUnionSkillBelowIt() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare-tired", stop => stop.Arranged(draft => draft.PlugInUnionSkills()));
        game.WaitForControl("MessageBox/enterBtn");
        var edits = UnitTeamManager.GetInstance().Draft.EditCount;
        var yes = game.Find<MessageBox>()!.enterBtn.Transform.ScreenRect;

        game.TapAt(yes.Centre with { X = yes.Max.X - 10 });
        game.ClickOn(5, pause: 0.6);

        Assert.False(game.CanTap("MessageBox/enterBtn"));
        Assert.Equal(edits, UnitTeamManager.GetInstance().Draft.EditCount);
    });

    /// <summary>The list of what found no room takes the place of the one of what came.</summary>
    [Fact]
    public void WhoClicksTwiceStillSeesWhatFoundNoRoom() => Journey.Play(game =>
    {
        game.StartAt("presents-received", stop => stop.As(Prepared.Full));
        game.DoubleClick("PropRewardBox/enterBtn");
        game.Wait(1);
        Assert.NotNull(game.Find<PropRewardBox>());
    });

    /// <param name="result">A third click would put it away or take it back.</param>
    [Theory]
    [InlineData("home", "UnitBtn", "UnitylBtn")]
    [InlineData("pvp", "pairBox", "btn2v2")]
    public void ADoubleClickDoesNotFlipBack(string stop, string control, string result) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.DoubleClick(control);
        game.Wait(1);
        Assert.True(game.CanTap(result));
    });

    [Fact]
    public void ADoubleClickCallsTheGuildToTheBoss() => Journey.Play(game =>
    {
        game.StartAt("raid-found-in");
        game.DoubleClick("win/btn1");
        game.Wait(1);
        Assert.True(game.Find<RaidBattleTrigger>()!.helpOn.ActiveSelf);
    });

    /// <summary>Who wants the one after the next clicks twice.</summary>
    [Theory]
    [InlineData("battle-hud", "AutoBtn")]
    [InlineData("guild-create", "enterSystemBtn")]
    [InlineData("guild-search", "enterSystemBtn")]
    [InlineData("disc-player", "btnMine")]
    public void WhatStepsOnTakesEachPress(string stop, string control) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.Tap(control);
        var next = Words();

        game.Wait(0.15);
        game.TapAgain();

        Assert.NotEqual(next, Words());

        string Words() => string.Join('/', game.All<Button>().Single(button => button.Owner.Name == control).Owner
            .GetAllInTree<Text>().Select(text => text.Value));
    });

    /// <summary>The arrow rests while a page slides in.</summary>
    [Fact]
    public void WhoLeafsOnTurnsAPageWithEachClick() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare");
        game.Tap("rightBtn");
        game.ClickOn(1, pause: 0.4);
        game.ClickOn(2, pause: 0.55);
        game.Wait(1);
        Assert.Equal(3, game.Find<UnitTeamPVEPanel>()!.nowPageIndex);
    });

    /// <summary>The arrow is gone while the ring turns.</summary>
    [Fact]
    public void WhoLeafsOnThroughTheModesTurnsTheRingWithEachClick() => Journey.Play(game =>
    {
        game.StartAt("battle-modes");
        game.Tap("upBtn");
        game.ClickOn(1, pause: 0.55);
        game.Wait(1);
        Assert.Equal(RotationScenePanel.VersusItem, game.Find<RotationScenePanel>()!.GetNowIndex());
    });

    /// <summary>The arrow rests until the page has come.</summary>
    [Fact]
    public void WhoLeafsOnThroughRewardsTurnsAPageWithEachClick() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.LeaveRaidRewards(40));
        game.OpenRaidWall();
        game.Tap("tab/2");
        game.Tap("page/right");
        game.ClickOn(2, pause: 0.55);
        game.Wait(1);
        Assert.True(game.Shows("4  /  4"));
    });

    /// <summary>The hand rests on the card, and the cards are gone until it is the player's turn again.</summary>
    [Fact]
    public void ASkillIsChosenAsSoonAsItsCardIsBack() => Journey.Play(game =>
    {
        game.StartAt("battle-hud");
        var card = game.All<BattleSkillItem>().First();
        var clicks = 0;
        card.Clicked.Add(() => clicks++);
        game.Tap("SkillCont/SkillItem");
        game.WaitUntil(() => !card.IsRunning);
        game.WaitUntil(() => card.IsRunning);
        game.Wait(0.25);
        game.TapAgain();
        Assert.Equal(2, clicks);
    });

    [Fact]
    public void WhoResetsTheSettingsInHasteSwitchesNothingOff() => Journey.Play(game =>
    {
        game.StartAt("settings-reset");
        game.Tap("MessageBox/enterBtn");
        game.Wait(1);
        var settings = Settings();

        game.Tap("btnReset");
        game.DoubleClick("MessageBox/enterBtn");
        game.Wait(1);

        Assert.Equal(settings, Settings());

        List<bool> Settings() => [.. game.All<Toggle>().Select(toggle => toggle.IsOn)];
    });

    /// <summary>One click chooses it, and the next one sends it.</summary>
    [Theory]
    [InlineData("chat-opened", "Stamp#12", 0.1)]
    [InlineData("chat-opened", "Stamp#12", 0.45)]
    [InlineData("chat-phrases", "=おめでとう！", 0.1)]
    [InlineData("chat-phrases", "=おめでとう！", 0.45)]
    public void ADoubleClickSendsAStampOrAPhraseOnce(string stop, string control, double pause) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var before = 0;
        before = Sent();

        game.DoubleClick(control, pause);
        Assert.Equal(1, Sent());

        game.Wait(2);
        game.TapAgain();
        game.ClickOn(1, pause: 0.1);
        Assert.Equal(2, Sent());

        int Sent()
        {
            game.Wait(0.2);
            return DataManage.GetInstance().chatData.ChatNormalList.Count(line => line.targetMsgType == TargetMessageType.ALL) - before;
        }
    });

    [Fact]
    public void AClickTakesNothingFromTheLongPressOrTheDragAfterIt() => Journey.Play(game =>
    {
        game.StartAt("home");
        var figure = game.Find<MouseDragRotation>()!;
        game.Tap("stand");
        game.Wait(0.3);
        var angle = figure.target!.LocalAngles.Y;
        game.Drag("stand", new Vector2(100, 0));
        Assert.NotEqual(angle, figure.target.LocalAngles.Y);

        game.OpenChat();
        game.Tap("btnSettingText");
        game.Tap("btn#3");
        game.Wait(0.3);
        game.HoldAgain(seconds: 1.2);
        Assert.Single(game.All<InputField>(), field => field.IsFocused);

        game.DoubleClick("=おめでとう！", pause: 0.1);
        game.Wait(0.3);
        game.HoldAgain(seconds: 1.2);
        Assert.Equal("おめでとう！", game.All<InputField>().Single(field => field.IsFocused).Text);
    });

    [Fact]
    public void ALongPressShowsAUnitThatHasJustBeenTapped() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare-units");
        game.Tap("item_3");
        game.Wait(0.3);
        game.HoldAgain();
        Assert.NotNull(game.Find<UnitAttributeMiniUI>());
    });

    /// <summary>The hand rests where the button will come, and has clicked all the way from the choice of the quest.</summary>
    [Fact]
    public void WhoClicksOnForAFightGetsItSoonAfterTheButtonHasCome() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare");
        var button = game.WaitForControl("StartBattleBtn");
        game.PressBack();
        game.ChooseQuest("5-4");
        InputFeed.MovePointer(button);
        double? came = null;
        game.EveryFrame(() => came ??= game.CanTap("StartBattleBtn") ? Clock.RealTime : null);

        game.ClickOn(20, pause: 0.55, until: () => IsInAFight || game.Line.Requests.Exists(request => request.Path == ApiPaths.BATTLE_START_NPC));

        Assert.InRange(Clock.RealTime - came!.Value, 1.1, 2);
    });

    /// <summary>Each row takes the place of the one before it. A mission is opened first, and then confirmed.</summary>
    [Theory]
    [InlineData("presents-many", "GetBtn#1", 12, 6)]
    [InlineData("presents-likes", "GetBtn#1", 6, 3)]
    [InlineData("missions-all", "MissionDialogue/Button", 13, 4)]
    public void WhoClicksThroughAListTakesARowWithEverySecondClick(string stop, string control, int clicks, int taken) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.Line.Requests.Clear();

        game.Tap(control);
        game.ClickOn(clicks - 1, pause: 0.3);
        game.Wait(1);

        Assert.InRange(game.Line.Requests.Count(request => request.HasChanged), taken, clicks);
    });

    /// <summary>What lies under the hand after the first click would take away, skip or undo something.</summary>
    [Theory]
    [InlineData("quest-prepare-tired", "MessageBox/enterBtn")]
    [InlineData("quest-prepare-tired", "MessageBox/cancelBtn")]
    [InlineData("team-chooser", "closeBtn")]
    [InlineData("story-backlog", "closeLogBtn")]
    [InlineData("settings-reset", "MessageBox/enterBtn")]
    [InlineData("disc-linked", "ButtonTakeDown")]
    [InlineData("disc-sell-one", "MessageBox/enterBtn")]
    [InlineData("raid-awards", "btnAward")]
    [InlineData("gacha-unit", "skipBtn")]
    [InlineData("pvp-lobby", "startRandomBattleBtn")]
    [InlineData("settings-account", "btnHead")]
    [InlineData("guild-requests", "refuseBtn#1")]
    [InlineData("guild-requests", "applyBtn#1")]
    [InlineData("disc-equip", "ButtonEmquip")]
    public void ALateSecondClickDoesNoMoreThanTheFirst(string stop, string control)
    {
        var once = After([]);
        Assert.Equal(once, After([0.6]));
        Assert.Equal(once, After([0.9]));

        string After(double[] pauses)
        {
            var state = "";
            Journey.Play(game =>
            {
                game.StartAt(stop, stop => stop.Arranged(draft => draft.PlugInUnionSkills()));
                game.Line.Requests.Clear();
                game.Tap(control);
                foreach (var pause in pauses) game.ClickOn(1, pause - 0.05);
                game.Wait(2 - pauses.Sum());
                state = string.Join('\n',
                [
                    .. game.Line.Requests.Where(request => request.HasChanged).Select(request => request.Path),
                    .. game.All<GameView>().Where(view => !view.IsClosed).Select(view => view.Owner.Name),
                    .. game.All<Toggle>().Select(toggle => $"{toggle.Owner.Name} {toggle.IsOn}"),
                    $"edits {UnitTeamManager.GetInstance().Draft.EditCount}",
                    $"scene {NovraManager.Instance.IsPlaying}",
                ]);
            });
            return state;
        }
    }

    /// <summary>Each form takes the place of the one before it, and has to be in sight for long enough.</summary>
    [Fact]
    public void WhoGoesOnAnsweringApplicantsAnswersThemAll() => Journey.Play(game =>
    {
        game.StartAt("guild-requests");
        game.Line.Requests.Clear();

        game.Tap("applyBtn#1");
        game.ClickOn(2, pause: 0.5);
        Assert.Single(game.Line.Requests, request => request.HasChanged);
        game.ClickOn(8, pause: 0.6);

        Assert.Equal(4, game.Line.Requests.Count(request => request.HasChanged));
    });

    /// <summary>The hand lies over another ware, which one click chooses and a later one would pay.</summary>
    [Fact]
    public void WhoGoesOnClickingAfterABuyBuysNothingElse() => Journey.Play(game =>
    {
        game.StartAt("shop-discount-offer", stop => stop.Arranged(draft => draft.Player.State<Lineup>().Bought = []));
        game.Line.Requests.Clear();

        game.Tap("buyBtn");
        game.ClickOn(16, pause: 0.5);
        Assert.Single(game.Line.Requests, request => request.HasChanged);

        // It is chosen after a pause, and then bought by somebody who goes on clicking.
        game.Wait(1.3);
        game.ClickOn(4, pause: 0.8);
        game.Wait(1);
        Assert.Equal(2, game.Line.Requests.Count(request => request.HasChanged));
    });

    /// <summary>The button was there for all to see.</summary>
    [Theory]
    [InlineData("arena-won", "okBtn")]
    [InlineData("result-drops", "keepBtn")]
    [InlineData("result-next", "nextBtn")]
    public void WhoClicksOnThroughAResultFightsAgainButNotUnread(string stop, string control) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var (offered, begun) = (default(double?), default(double?));
        game.EveryFrame(() =>
        {
            if (game.CanTap("StartBattleBtn") || game.CanTap("StartBtn")) offered ??= Clock.RealTime;
            if (offered is not null && IsInAFight) begun ??= Clock.RealTime;
        });

        game.Tap(control);
        game.ClickOn(30, pause: 0.45, until: () => begun is not null);

        Assert.InRange((begun - offered)!.Value, 1.1, 4);
    });

    /// <summary>The hand rests where the union skill was, and the button that ends the result comes to lie there.</summary>
    [Theory]
    [InlineData("arena-fight", "okBtn")]
    [InlineData("pvp-fight", "rePlayBtn")]
    public void WhoGoesOnClickingWhenAFightEndsStillSeesItsResult(string stop, string control) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.PlayAlong();
        var (shown, left) = (default(double?), default(double?));
        game.EveryFrame(() =>
        {
            if (game.CanTap(control)) shown ??= Clock.RealTime;
            else if (shown is not null) left ??= Clock.RealTime;
        });

        game.TapAt(new Vector2(980, 50));
        game.ClickOn(400, pause: 0.45, until: () => left is not null);

        Assert.InRange((left - shown)!.Value, 1.1, 4);
    });

    /// <summary>
    /// The hand never rests. It is far away when the result comes up, and has had time to see it when it arrives.
    /// </summary>
    [Fact]
    public void AHandThatComesFromAfarInOneMovementLeavesAResult() => Journey.Play(game =>
    {
        const int Frames = 36;
        game.StartAt("arena-fight");
        game.PlayAlong();
        var hand = new Vector2(100, 300);
        while (!game.CanTap("okBtn")) MoveTo(hand with { X = 100 + (hand.X + 3) % 200 });

        var start = hand;
        var button = game.All<Button>().Single(button => button.Owner.Name == "okBtn").Transform;
        for (var frame = 1; frame <= Frames; frame++) MoveTo(Vector2.Lerp(start, button.ScreenRect.Centre, (float)frame / Frames));
        game.TapAgain();
        game.Wait(0.5);
        Assert.False(game.CanTap("okBtn"));

        void MoveTo(Vector2 place)
        {
            InputFeed.MovePointer(hand = place);
            game.Host.Step();
        }
    });

    /// <summary>A click anywhere ends the count, and the button that ends the result comes to lie there.</summary>
    [Fact]
    public void WhoSkipsTheCountOfAnArenaFightSeesItsSum() => Journey.Play(game =>
    {
        game.StartAt("arena-won");
        game.Tap("detailBtn");
        game.Wait(1);
        game.TapAt(new Vector2(980, 50));
        game.ClickOn(1, pause: 0.6);
        Assert.Equal(ViewStage.Shown, game.Find<ArenaResultUI>()?.Stage);
    });

    [Theory]
    [InlineData(0.25)]
    [InlineData(0.4)]
    [InlineData(0.7)]
    public void WhoClicksThroughAStoryGivesNoAnswerUnread(double pause) => Journey.Play(game =>
    {
        game.StartAt("story");
        game.TapAt(new Vector2(568, 450));
        game.ClickOn(40, pause);
        Assert.True(game.Find<ChoiceList>() is { IsOpen: true });

        game.Wait(1.5);
        game.TapAgain();
        Assert.False(game.Find<ChoiceList>() is { IsOpen: true });
    });

    /// <param name="price">In crystals, for what was asked for by a click.</param>
    [Theory]
    [InlineData("gacha-question", 300)]
    [InlineData("gacha-result", 0)]
    [InlineData("quest-prepare", 0)]
    [InlineData("result-next", 0)]
    [InlineData("raid-result", 0)]
    [InlineData("arena", 0)]
    public void EnterLeadsOnAndConfirmsButNeverStartsWhatHasAPrice(string stop, int price) => Journey.Play(game =>
    {
        game.StartAt(stop, stop => stop.Arranged(draft => draft.Player.FreeCrystals = 9000));
        var crystals = DataManage.Player.coin;

        for (var press = 0; press < 40; press++)
        {
            game.Press(Key.Enter);
            game.Wait(0.33);
        }

        Assert.Equal((crystals - price, null), (DataManage.Player.coin, game.Find<HudControls>()));
    });

    [Theory]
    [InlineData("start-maintenance")]
    [InlineData("start-service-ended")]
    public void EnterEndsTheGameOnlyOnceTheQuestionHasBeenRead(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.Press(Key.Enter);
        game.Wait(0.55);
        game.Press(Key.Enter);
        Assert.True(game.Host.IsPlaying);

        game.Wait(0.7);
        game.Press(Key.Enter);
        Assert.False(game.Host.IsPlaying);
    });

    /// <summary>It is shown once, and what puts it away has taken the place of what asks for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoHurriesStillSeesTheCodeOfTheHandover(bool byEnter) => Journey.Play(game =>
    {
        game.StartAt("account-password");

        if (!byEnter) game.Tap("btnOk");
        if (!byEnter) game.ClickOn(8, pause: 0.35);
        for (var press = 0; byEnter && press < 8; press++)
        {
            game.Press(Key.Enter);
            game.Wait(0.33);
        }

        Assert.NotNull(game.Find<MobileConfirmation>());
    });

    /// <summary>
    /// The first Esc brings a result or uncovers the screen beneath, and the second follows as in a double click.
    /// </summary>
    [Theory]
    [InlineData("gacha-unit", typeof(GachaResultsShowUI))]
    [InlineData("raid-found", typeof(BattleResultPanelScript))]
    [InlineData("friend-profile", typeof(FriendUIControl))]
    public void EscPressedTwiceGoesBackOnce(string stop, Type result) => Journey.Play(game =>
    {
        game.StartAt(stop);

        game.Press(Key.Escape);
        game.Wait(0.2);
        game.Press(Key.Escape);
        game.Wait(2);

        Assert.Contains(game.All<Component>(), result.IsInstanceOfType);
    });

    /// <summary>An Esc that comes too early for a screen does nothing, and so takes nothing from the next.</summary>
    [Fact]
    public void EscIsTriedAgainAsSoonAsTheScreenHasBeenInSight() => Journey.Play(game =>
    {
        game.StartAt("home");
        game.Tap("SettingBtn");
        while (!game.CanTap("SettingPanel/btnClose")) game.Press(Key.Escape);

        for (var press = 0; press < 10; press++) game.Press(Key.Escape);
        game.Wait(1);

        Assert.Null(game.Find<SettingControl>());
    });

    [Theory]
    [InlineData("story-log-early")]
    [InlineData("chat-rooms")]
    public void EscClosesAnOpenListBeforeItsView(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var view = game.All<GameView>().Last();
        Assert.True(IsListOpen());

        game.PressBack();
        Assert.Equal((false, false), (IsListOpen(), view.IsClosed));

        game.PressBack();
        Assert.True(view.IsClosed);

        bool IsListOpen() => game.Find<UIDropdown>() is { isOpen: true } || game.Find<StoryLogPanel>() is { menuListBgBtn.IsRunning: true };
    });

    /// <summary>The second Esc answers the question whether to skip, once that can have been read.</summary>
    [Theory]
    [InlineData(0.15, true)]
    [InlineData(0.9, true)]
    [InlineData(1.4, false)]
    public void ASceneIsSkippedByTwoEscsOnlyIfTheQuestionHasBeenInSight(double pause, bool goesOn) => Journey.Play(game =>
    {
        game.StartAt("story");
        game.Press(Key.Escape);
        game.Wait(pause);
        game.Press(Key.Escape);
        game.Wait(0.5);
        Assert.Equal(goesOn, NovraManager.Instance.IsPlaying);
    });
}
