using Yorunami.Tour;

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
    [InlineData("help-page", "CommonWebView/btnClose", typeof(SettingGameHelpPanel))]
    [InlineData("pvp-lobby", "startRandomBattleBtn", typeof(PVPWaitingPanel))]
    [InlineData("pvp-search", "cancelBtn", typeof(PVPWaitingPanel), false)]
    [InlineData("disc-equip", "ButtonEmquip", typeof(DiskControl))]
    [InlineData("disc-linked", "ButtonTakeDown", typeof(DiskControl))]
    [InlineData("quest-prepare-tired", "MessageBox/enterBtn", typeof(StandbyUI))]
    [InlineData("quest-prepare-tired", "MessageBox/cancelBtn", typeof(StandbyUI))]
    [InlineData("team-chooser", "closeBtn", typeof(UnitTeamUI))]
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

    /// <summary>The next row moves up to where the first was, and what takes a disc off takes the place of what puts it on.</summary>
    [Theory]
    [InlineData("guild-requests", "refuseBtn#1")]
    [InlineData("guild-requests", "applyBtn#1")]
    [InlineData("disc-equip", "ButtonEmquip")]
    public void ARunOfClicksDecidesOnce(string stop, string control) => Journey.Play(game =>
    {
        game.StartAt(stop);
        game.Line.Requests.Clear();

        ClickOn(game, control, pause: 0.7);

        Assert.Single(game.Line.Requests, request => request.HasChanged);
    });

    /// <summary>All four forms could be read before the first answer.</summary>
    [Fact]
    public void WhoAnswersOneApplicantASecondAnswersThemAll() => Journey.Play(game =>
    {
        game.StartAt("guild-requests");
        game.Line.Requests.Clear();

        ClickOn(game, "applyBtn#1", pause: 0.95);

        Assert.Equal(4, game.Line.Requests.Count(request => request.HasChanged));
    });

    [Theory]
    [InlineData("arena-won", "okBtn", 0.5)]
    [InlineData("arena-won", "okBtn", 1)]
    [InlineData("result-drops", "keepBtn", 0.7)]
    [InlineData("result-drops", "keepBtn", 1)]
    [InlineData("result-next", "nextBtn", 0.7)]
    [InlineData("result-next", "nextBtn", 1)]
    public void ClickingOnThroughAResultStartsNoFight(string stop, string control, double pause) => Journey.Play(game =>
    {
        game.StartAt(stop);

        ClickOn(game, control, pause);

        Assert.Null(game.Find<HudControls>());
    });

    [Theory]
    [InlineData(0.25)]
    [InlineData(0.4)]
    [InlineData(0.7)]
    public void WhoClicksThroughAStoryGivesNoAnswerUnread(double pause) => Journey.Play(game =>
    {
        game.StartAt("story");
        game.TapAt(new Vector2(568, 450));
        for (var click = 0; click < 40; click++)
        {
            game.Wait(pause);
            game.TapAgain();
        }

        Assert.True(game.Find<ChoiceList>() is { IsOpen: true });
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

    /// <summary>It is shown once, and what puts it away has taken the place of what asks for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoHurriesStillSeesTheCodeOfTheHandover(bool byEnter) => Journey.Play(game =>
    {
        game.StartAt("account-password");

        if (!byEnter) ClickOn(game, "btnOk", pause: 0.45);
        for (var press = 0; byEnter && press < 8; press++)
        {
            game.Press(Key.Enter);
            game.Wait(0.33);
        }

        Assert.NotNull(game.Find<MobileConfirmation>());
    });

    /// <summary>The first Esc brings a result or uncovers the screen beneath, and the second follows as in a double click.</summary>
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
    public void EscIsTriedAgainAsSoonAsTheScreenIsThere() => Journey.Play(game =>
    {
        game.StartAt("home");
        game.Tap("SettingBtn");
        while (game.Find<SettingControl>() == null) game.Press(Key.Escape);

        game.Press(Key.Escape);
        game.Wait(1);

        Assert.Null(game.Find<SettingControl>());
    });

    private static void ClickOn(Journey game, string control, double pause)
    {
        game.Tap(control);
        for (var click = 0; click < 8; click++)
        {
            game.Wait(pause);
            game.TapAgain();
        }

        game.Wait(3);
    }
}
