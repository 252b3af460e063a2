using Yorunami.Server;
using static Yorunami.Client.ChatType;

namespace Yorunami.Play.Tests;

/// <summary>
/// Hurried presses: double clicks, and players who go on clicking. A press counts only for what the player can have seen.
/// </summary>
public sealed class PressJourneys
{
    private static bool IsInAFight =>
        SceneConstant.sceneController is { IsLeavingScene: true } or { sceneConstant: SceneEnum.Battle };

    /// <param name="result">What the first click leads to, and a second one would put away or bring back.</param>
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
    public void ClickingOnAfterAQuestionLeavesTheUnionSkillBelowItAlone() => Journey.Play(game =>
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

    // The first click puts away the list of what has come. In its place appears a list of what found no room.
    [Fact]
    public void ADoubleClickStillShowsWhatFoundNoRoom() => Journey.Play(game =>
    {
        game.StartAt("presents-received", stop => stop.As(Prepared.Full));
        game.DoubleClick("PropRewardBox/enterBtn");
        game.Wait(1);
        Assert.NotNull(game.Find<PropRewardBox>());
    });

    /// <param name="result">A control that the first click shows, and another one would take away again.</param>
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

    // A player who wants the choice after the next one clicks twice.
    [Theory]
    [InlineData("battle-hud", "AutoBtn")]
    [InlineData("guild-create", "enterSystemBtn")]
    [InlineData("guild-search", "enterSystemBtn")]
    [InlineData("disc-player", "btnMine")]
    public void AButtonThatStepsThroughChoicesTakesEachPress(string stop, string control) => Journey.Play(game =>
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

    // The arrow takes no press while a page slides in.
    [Fact]
    public void ClickingOnTurnsAPageOfTeamsEachTime() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare");
        game.Tap("rightBtn");
        game.ClickOn(1, pause: 0.4);
        game.ClickOn(2, pause: 0.55);
        game.Wait(1);
        Assert.Equal(3, game.Find<UnitTeamPVEPanel>()!.nowPageIndex);
    });

    // The arrow is gone while the ring turns.
    [Fact]
    public void ClickingOnTurnsTheRingOfModesEachTime() => Journey.Play(game =>
    {
        game.StartAt("battle-modes");
        game.Tap("upBtn");
        game.ClickOn(1, pause: 0.55);
        game.Wait(1);
        Assert.Equal(RotationScenePanel.VersusItem, game.Find<RotationScenePanel>()!.GetNowIndex());
    });

    // The arrow takes no press until the page has come.
    [Fact]
    public void ClickingOnTurnsAPageOfRewardsEachTime() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.LeaveRaidRewards(40));
        game.OpenRaidWall();
        game.Tap("tab/2");
        game.Tap("page/right");
        game.ClickOn(2, pause: 0.55);
        game.Wait(1);
        Assert.True(game.Shows("4  /  4"));
    });

    // The pointer rests over the card, which is gone until it is the player's turn again.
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
    public void ADoubleClickOnTheResetOfTheSettingsSwitchesNothingOff() => Journey.Play(game =>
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

    // The first click chooses the stamp or phrase, and the next one sends it.
    [Theory]
    [InlineData("chat-opened", "Stamp#12", 0.1)]
    [InlineData("chat-opened", "Stamp#12", 0.45)]
    [InlineData("chat-phrases", "=おめでとう！", 0.1)]
    [InlineData("chat-phrases", "=おめでとう！", 0.45)]
    public void ADoubleClickSendsAStampOrAPhraseOnce(string stop, string control, double pause) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var before = Sent();

        game.DoubleClick(control, pause);
        Assert.Equal(before + 1, Sent());

        game.Wait(2);
        game.TapAgain();
        game.ClickOn(1, pause: 0.1);
        Assert.Equal(before + 2, Sent());

        int Sent()
        {
            game.Wait(0.2);
            var lines = DataManage.GetInstance().chatData.ChatNormalList;
            return lines.Count(line => line.targetMsgType == TargetMessageType.ALL);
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

    // The pointer rests where the button will appear, and clicks all the way from the choice of the quest on.
    [Fact]
    public void ClickingOnStartsAFightSoonAfterItsButtonHasCome() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare");
        var button = game.WaitForControl("StartBattleBtn");
        game.PressBack();
        game.ChooseQuest("5-4");
        InputFeed.MovePointer(button);
        double? came = null;
        game.EveryFrame(() =>
        {
            if (game.CanTap("StartBattleBtn")) came ??= Clock.RealTime;
        });

        game.ClickOn(20, pause: 0.55, until: () => IsInAFight || HasAskedForIt());

        Assert.InRange(Clock.RealTime - came!.Value, 1.1, 2);

        bool HasAskedForIt() => game.Line.Requests.Exists(request => request.Path == ApiPaths.BATTLE_START_NPC);
    });

    // Each row takes the place of the one before it. A mission is opened first, and then confirmed.
    [Theory]
    [InlineData("presents-many", "GetBtn#1", 12, 6)]
    [InlineData("presents-likes", "GetBtn#1", 6, 3)]
    [InlineData("missions-all", "MissionDialogue/Button", 13, 4)]
    public void EverySecondClickTakesARow(string stop, string control, int clicks, int taken) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.Line.Requests.Clear();

        game.Tap(control);
        game.ClickOn(clicks - 1, pause: 0.3);
        game.Wait(1);

        Assert.InRange(game.Line.Requests.Count(request => request.HasChanged), taken, clicks);
    });

    // Another control is under the pointer after the first click. It would take away, skip or undo something.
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

        // All that clicks with these pauses have changed, as a text.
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

    // Each form takes the place of the one before it, and has to be in sight for long enough.
    [Fact]
    public void ClickingOnAnswersOneApplicantAfterTheOther() => Journey.Play(game =>
    {
        game.StartAt("guild-requests");
        game.Line.Requests.Clear();

        game.Tap("applyBtn#1");
        game.ClickOn(2, pause: 0.5);
        Assert.Single(game.Line.Requests, request => request.HasChanged);
        game.ClickOn(8, pause: 0.6);

        Assert.Equal(4, game.Line.Requests.Count(request => request.HasChanged));
    });

    // After the purchase the pointer is over another ware. One click chooses it, and a later one buys it.
    [Fact]
    public void ClickingOnAfterAPurchaseBuysNothingElse() => Journey.Play(game =>
    {
        game.StartAt("shop-discount-offer", stop => stop.Arranged(draft => draft.Player.State<Lineup>().Bought = []));
        game.Line.Requests.Clear();

        game.Tap("buyBtn");
        game.ClickOn(16, pause: 0.5);
        Assert.Single(game.Line.Requests, request => request.HasChanged);

        // After a pause, a click chooses the other ware, and further clicks buy it.
        game.Wait(1.3);
        game.ClickOn(4, pause: 0.8);
        game.Wait(1);
        Assert.Equal(2, game.Line.Requests.Count(request => request.HasChanged));
    });

    // The fight's button has been in sight for a moment, and so takes the click.
    [Theory]
    [InlineData("arena-won", "okBtn")]
    [InlineData("result-drops", "keepBtn")]
    [InlineData("result-next", "nextBtn")]
    public void ClickingOnThroughAResultLeadsToAnotherFightButNotAtOnce(string stop, string control) => Journey.Play(game =>
    {
        game.StartAt(stop);
        double? offered = null;
        double? begun = null;
        game.EveryFrame(() =>
        {
            if (game.CanTap("StartBattleBtn") || game.CanTap("StartBtn")) offered ??= Clock.RealTime;
            if (offered is not null && IsInAFight) begun ??= Clock.RealTime;
        });

        game.Tap(control);
        game.ClickOn(30, pause: 0.45, until: () => begun is not null);

        Assert.InRange((begun - offered)!.Value, 1.1, 4);
    });

    // The pointer rests where the union skill was. There the button appears that puts the result away.
    [Theory]
    [InlineData("arena-fight", "okBtn")]
    [InlineData("pvp-fight", "rePlayBtn")]
    public void ClickingOnWhenAFightEndsStillShowsItsResult(string stop, string control) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.PlayAlong();
        double? shown = null;
        double? left = null;
        game.EveryFrame(() =>
        {
            if (game.CanTap(control)) shown ??= Clock.RealTime;
            else if (shown is not null) left ??= Clock.RealTime;
        });

        game.TapAt(new Vector2(980, 50));
        game.ClickOn(400, pause: 0.45, until: () => left is not null);

        Assert.InRange((left - shown)!.Value, 1.1, 4);
    });

    // The pointer never rests. It is far from the button when the result comes up. So the player has had time to see the
    // result when the pointer arrives.
    [Fact]
    public void AClickAfterALongWayOfThePointerPutsAResultAway() => Journey.Play(game =>
    {
        const int Frames = 36;
        game.StartAt("arena-fight");
        game.PlayAlong();
        var hand = new Vector2(100, 300);
        while (!game.CanTap("okBtn")) MoveTo(hand with { X = 100 + (hand.X + 3) % 200 });

        var start = hand;
        var button = game.All<Button>().Single(button => button.Owner.Name == "okBtn").Transform;
        for (var frame = 1; frame <= Frames; frame++)
            MoveTo(Vector2.Lerp(start, button.ScreenRect.Centre, (float)frame / Frames));
        game.TapAgain();
        game.Wait(0.5);
        Assert.False(game.CanTap("okBtn"));

        void MoveTo(Vector2 place)
        {
            hand = place;
            InputFeed.MovePointer(place);
            game.Host.Step();
        }
    });

    // A click anywhere ends the count. Then the button that closes the result appears under the pointer.
    [Fact]
    public void SkippingTheCountOfAnArenaFightStillShowsItsSum() => Journey.Play(game =>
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
    public void ClickingThroughAStoryGivesNoAnswerUnread(double pause) => Journey.Play(game =>
    {
        game.StartAt("story");
        game.TapAt(new Vector2(568, 450));
        game.ClickOn(40, pause);
        Assert.True(game.Find<ChoiceList>() is { IsOpen: true });

        game.Wait(1.5);
        game.TapAgain();
        Assert.False(game.Find<ChoiceList>() is { IsOpen: true });
    });

    /// <param name="price">The crystals that Enter spends: only on the question to which a click has led.</param>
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

    // The code is shown only once. The button that puts it away appears where the one before it was.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void HurriedPressesStillShowTheCodeOfTheHandover(bool byEnter) => Journey.Play(game =>
    {
        game.StartAt("account-password");

        if (byEnter)
        {
            for (var press = 0; press < 8; press++)
            {
                game.Press(Key.Enter);
                game.Wait(0.33);
            }
        }
        else
        {
            game.Tap("btnOk");
            game.ClickOn(8, pause: 0.35);
        }

        Assert.NotNull(game.Find<MobileConfirmation>());
    });

    // The first Esc brings a result or uncovers the screen beneath, and the second follows as in a double click.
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

    // An Esc that comes too early for a screen does nothing, and doesn't delay the next Esc either.
    [Fact]
    public void AfterEscsThatCameTooEarlyTheNextOneClosesTheScreen() => Journey.Play(game =>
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

        bool IsListOpen() =>
            game.Find<UIDropdown>() is { isOpen: true } || game.Find<StoryLogPanel>() is { menuListBgBtn.IsRunning: true };
    });

    // The second Esc answers the question whether to skip, once that can have been read.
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
