/*
 * Checks that Esc, Enter and digits act on the control they stand for, under the same limits as a
 * finger. The tests bring a screen to a critical moment, wait a measured time, press, and then
 * look at which panels remain or which requests went out. Many of them turn on a short delay, so
 * the seconds are part of what is tested and must be changed together with the timing of the
 * screens.
 */
using Yorunami.Server;
using Yorunami.Tour;

namespace Yorunami.Play.Tests;

/// <summary>A key presses the control that it stands for, and only where and when a finger could.</summary>
public sealed class KeyJourneys
{
    // At these times a curtain still hides the partner.
    [Theory]
    [InlineData(0.7)]
    [InlineData(1.4)]
    [InlineData(2)]
    public void EscLeavesNoPairThatHasOnlyJustBeenMade(double seconds) => Journey.Play(game =>
    {
        game.StartAt("pvp-search");
        // Listening starts before the pairing, so that a withdrawal sent at any later moment is
        // caught.
        var withdrawals = game.Overhear(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER);
        var isPaired = false;
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.PVP_BATTLE_FIND_FRIEND, _ => isPaired = true);
        game.WaitUntil(() => isPaired);

        game.Wait(seconds);
        game.Press(Key.Escape);
        game.Wait(2);

        Assert.Empty(withdrawals);
        Assert.NotNull(game.Find<PVPCombinedSkillSelectUI>());
    });

    [Fact]
    public void AnEscThatWasMeantForTheLobbyDoesNotRefuseAnInvitation() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        PvpStops.BeInvited(game);
        game.WaitFor<PVPFriendInviterPanel>();
        game.Wait(0.9);
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.NotNull(game.Find<PVPFriendInviterPanel>());

        // The first Esc comes 0.9 seconds after the invitation is found and is ignored; this one
        // comes about 2.2 seconds after and refuses it.
        game.Wait(0.3);
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.Null(game.Find<PVPFriendInviterPanel>());
        // One key closes one panel: the lobby beneath must survive.
        Assert.NotNull(game.Find<PVPUI2v2StandbyUI>());
    });

    // The pointer is on its way to something else, and arrives before the player can have read who asks.
    [Fact]
    public void AClickThatWasUnderWayRefusesNoInvitation() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var refusal = new Vector2(384, 187);
        for (var way = 400; way >= 0; way -= 40)
        {
            // The pointer has made three moves, at 400, 360 and 320, when the invitation arrives,
            // and reaches the refusal eight steps later.
            if (way == 280) PvpStops.BeInvited(game);
            InputFeed.MovePointer(refusal + new Vector2(way, 0));
            game.Host.Step();
        }

        game.TapAgain();
        game.Wait(1);
        Assert.True(game.CanTap("declineBtn"));

        game.TapAt(refusal);
        game.Wait(1);
        Assert.Null(game.Find<PVPFriendInviterPanel>());
    });

    // The first box is the guide's own. For any other box, the guide makes way after a moment.
    [Theory]
    [InlineData("guide-special-news", null)]
    [InlineData("guide-special-button", "903")]
    public void EscAnswersABoxWhileAGuideRuns(string stop, string? box) => Journey.Play(game =>
    {
        game.StartAt(stop);
        if (box is not null) MessageBoxManage.Tell(box);
        game.WaitForControl("MessageBox/enterBtn");
        game.Wait(Sight.SecondsToRead + 0.1);
        game.Press(Key.Escape);
        Assert.True(MessageBoxManage.IsIdle);
        // Tapping the guide's finger shows that the guide goes on after the box is answered.
        game.TapFinger();
    });

    [Fact]
    public void EscClosesNoBoxThatOnlyWaits() => Journey.Play(game =>
    {
        game.StartAt("home");
        new MessageBoxData { type = MessageBoxType.Unknown }.Show();
        game.PressBack();
        Assert.True(MessageBoxManage.IsBusy);
    });

    [Fact]
    public void EscWaitsBehindTheWaitPanelAsEveryClickDoes() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        // The reply takes two seconds, so Esc at one second falls into the wait. The check at 2.5
        // seconds also shows that the key was not kept for later.
        game.Line.Delay = 2;
        game.Tap("startRandomBattleBtn");
        game.Wait(1);
        game.Press(Key.Escape);
        game.Wait(1.5);
        Assert.False(game.Find<PVPUI2v2StandbyUI>()!.IsClosed);
    });

    // Otherwise the next player would be paired with somebody who has gone.
    [Fact]
    public void TheLobbyTakesASearchBackWhenItCloses() => Journey.Play(game =>
    {
        game.StartAt("pvp-search");
        var withdrawals = game.Overhear(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER);
        game.Find<PVPUI2v2StandbyUI>()!.Close();
        game.Wait(1);
        Assert.Single(withdrawals);
    });

    [Fact]
    public void EscLeavesAPopupAsSoonAsAClickWould() => Journey.Play(game =>
    {
        game.StartAt("gacha-series");
        // Each round leaves one more frame before the next opening, from 0 to 5, so the key does
        // not depend on one lucky frame.
        for (var frames = 0; frames < 6; frames++)
        {
            game.Tap("ratesBtn");
            game.WaitFor<GachaProbabilityPanel>();
            game.Wait(0.43);
            game.Press(Key.Escape);
            game.Wait(1);
            Assert.Null(game.Find<GachaProbabilityPanel>());
            game.Host.StepFrames(frames);
        }
    });

    [Fact]
    public void EnterDoesNothingMoreToACardThatIsLeaving() => Journey.Play(game =>
    {
        game.StartAt("login-bonus");
        var presses = 0;
        var button = game.Find<LoginBonusControl>()!.btnClose;
        button.Clicked.Add(() => presses++);
        game.Press(Key.Enter);
        game.Press(Key.Enter);
        // The second Enter arrives while the button is still running its first click, and must not
        // count.
        Assert.Equal((1, true), (presses, button.IsRunning));
    });

    [Theory]
    [InlineData(0.1, true)]
    [InlineData(0.9, true)]
    [InlineData(1.4, false)]
    public void ADigitGivesNoAnswerUnread(double seconds, bool isOpen) => Journey.Play(game =>
    {
        game.StartAt("story");
        while (game.Find<ChoiceList>() is null)
        {
            game.Press(Key.Enter);
            game.Wait(0.2);
        }

        game.Wait(seconds);
        InputFeed.Type("1");
        game.Wait(0.2);
        // A list that has gone and one that has closed both count as not open, so either passes
        // for the digit typed after 1.4 seconds.
        Assert.Equal(isOpen, game.Find<ChoiceList>() is { IsOpen: true });
    });
}
