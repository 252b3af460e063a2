/*
 * Follows the login bonus cards from the closing of the notices to the home screen, and checks the
 * dates that limit a card. StopsAtNotices has to be set before StartAs, so that the start halts at
 * the notices; closing them brings up the first card. Daybook.ComeBack sets how many days were
 * stamped before today, from which the expected stamps follow. One control shows first the
 * beginners' card and then the special one, and the daily card comes after it.
 */
namespace Yorunami.Play.Tests;

/// <summary>The cards on which the login bonus of each day is stamped.</summary>
public sealed class BonusCardJourneys
{
    [Fact]
    public void ADoubleTapPutsAwayOneCardAndTheLastAnnouncesTheEnd() => Journey.Play(game =>
    {
        game.StopsAtNotices = true;
        game.StartAs(Prepared.PastTutorial, draft => Daybook.ComeBack(draft, daysOfMonth: 3, special: 2));
        var ends = 0;
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.LOGIN_BONUS_COMPLETE_EVENT, _ => ends++);
        game.Tap("CommonWebView/btnClose");
        var card = game.WaitFor<LoginBonusSpecailControl>();
        // The beginners' card has just opened, so nothing is stamped yet and all its 7 days
        // remain.
        Assert.Equal((true, 0, 7), (card.isNewPlayer, card.itemsList.Count(day => day.IsStamped), card.getResetDay()));
        game.Wait(1);
        // The second tap must not put away the next card too. The same control now shows the
        // special card, with the 2 earlier stamps and today's making 3, and the end has not been
        // announced.
        game.Tap("LoginBonusSpecial/btnClose", times: 2);
        Assert.Equal((false, 3, 0), (card.isNewPlayer, card.itemsList.Count(day => day.IsStamped), ends));
        Assert.True(card.getResetDay() > 365);
        game.PutAwayBonusCards();
        // With the cards gone, another check must neither open a card nor announce the end a
        // second time.
        LoginBonusControl.checkLoginBonus();
        Assert.Equal((1, null, 1f), (ends, game.Find<BonusCardView>(), game.WaitFor<MyPage>().Get<AlphaGroup>()!.Alpha));
    });

    [Fact]
    public void OnceItIsStampedATapAnywhereOrEnterTurnsTheCard() => Journey.Play(game =>
    {
        game.StopsAtNotices = true;
        game.StartAs(Prepared.PastTutorial, draft => Daybook.ComeBack(draft, daysOfMonth: 3, special: 2));
        game.Tap("CommonWebView/btnClose");
        var card = game.WaitFor<LoginBonusSpecailControl>();
        game.Wait(1);
        // One second in, the stamp is still on its way and the tap is ignored. Two seconds later
        // the same tap turns the card.
        game.TapAt(Screen.Rect.Centre);
        Assert.True(card.isNewPlayer);
        game.Wait(2);
        game.TapAt(Screen.Rect.Centre);
        Assert.False(card.isNewPlayer);
        game.Wait(3);
        game.Press(Key.Enter);
        game.WaitFor<LoginBonusControl>();
    });

    [Fact]
    public void AskingAgainStampsNothingTwice() => Journey.Play(game =>
    {
        game.StopsAtNotices = true;
        game.StartAs(Prepared.PastTutorial, draft => Daybook.ComeBack(draft, daysOfMonth: 3, special: 2));
        game.Tap("CommonWebView/btnClose");
        game.PutAwayBonusCards();
        game.Wait(2);
        var asked = game.Line.Requests.Count;
        LoginBonusSpecailControl.sendGetLoginBonusSpecial();
        LoginBonusSpecailControl.sendGetLoginBonusBegin();
        game.Wait(2);
        // Both requests do reach the server, hence two more than before, but the day is already
        // stamped and the counts stay at 3 and 1.
        Assert.Equal(
            (asked + 2, 3, 1),
            (game.Line.Requests.Count, DataManage.Player.loginBonusSpecialCount, DataManage.Player.loginBonusBeginCount));
    });

    [Fact]
    public void PeriodsAreFixedDatesOrPatternsAndNoLoginIsNoNewDay() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // The letters of a pattern are filled from the current date, so this period is the first
        // day of whichever month it is. The fixed period below begins on the second of April, one
        // day too late for today.
        Assert.True(LoginBonusControl.isCurrentMonth("yyyy-MM-01 00:00:00", "yyyy-MM-02 00:00:00"));
        Assert.False(LoginBonusControl.isCurrentMonth("2026-04-02 00:00:00", "2099-12-31 23:59:59"));
        // On the first of April all 30 days are left, today included.
        Assert.Equal(30, LoginBonusControl.getResetDay());

        // A minute before the first day of May begins, which it does at four.
        DateTimeOffset lastMinute = new(2026, 5, 1, 3, 59, 0, TimeSpan.FromHours(9));
        GlobalManager.GetInstance().SynchronousTime(lastMinute.ToUnixTimeMilliseconds());
        // The calendar says May, but until four o'clock it is still the last day of April, so one
        // day remains.
        Assert.Equal(1, LoginBonusControl.getResetDay());
        DataManage.Player.lastLogin = 0;
        Assert.False(GlobalManager.GetInstance().CheckedIsNewDay());
    });
}
