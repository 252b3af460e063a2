/*
 * Lives through nine days in a row on one installation and checks that stamps, mails, missions and
 * rewards each arrive a single time. Each round of the loop plays an odd day, stays up through the
 * night and plays the following day, then starts the program once more to see that nothing is due
 * again. LiveThrough puts away the cards, empties the present box and claims the training mission,
 * and it leaves the missions' screen open, which StayUpAllNight relies on. The crystals are
 * counted at the end against a player who never logged in.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// A player's first nine days, from Wednesday the 1st to Thursday the 9th, with their login bonuses, mails and missions. The
/// program is left open through every second night.
/// </summary>
public sealed class NineDaysJourney
{
    // Ids of two daily missions. The second comes on Mondays only.
    private const int Training = 3, MondaysLetter = 11;

    // The day of the month that is a Monday.
    private const int Monday = 6;

    [Fact]
    public void EachStampResetAndRewardComesOnce()
    {
        using var installation = new Installation();
        var account = installation.Server.Prepare(Prepared.PastTutorial, draft =>
        {
            // Neither card has a stamp and the box is empty, so the stamps and mails counted later
            // all come from these nine days.
            Daybook.ComeBack(draft, daysOfMonth: 0, special: 0);
            Daybook.EmptyTheBox(draft);
        });
        foreach (var day in (int[])[1, 3, 5, 7, 9])
        {
            installation.Server.Now = At(day, 19);
            installation.Play(game =>
            {
                // The account is installed in the first session alone, and later ones find it on
                // the installation.
                if (day == 1) game.Install(account);
                LiveThrough(game, day);
                // No night follows the ninth day. This leaves the session and not the loop, so the
                // second start below still takes place.
                if (day == 9) return;
                StayUpAllNight(game, day + 1);
                LiveThrough(game, day + 1);
            });
            // A further start on the same day must bring no bonus and no mail, and must show the
            // training mission as already claimed.
            installation.Play(game =>
            {
                game.LogIn();
                game.WaitForControl("StoryBtn");
                Assert.False(DataManage.GetInstance().isReceivekLoginBonus);
                Assert.Empty(DataManage.GetInstance().mailList);
                Assert.Equal(MissionState.CLRARED, OpenDailies(game)[Training].CompleteState);
            });
        }

        Assert.Equal(9, installation.Server.Read(account.PlayerId, player => player.State<MonthsCards>().LoginDays));

        // The month's card gives 20 + 50 + 20 crystals, the beginners' card 600, and the special one 500.
        var newcomer = installation.Server.Prepare(Prepared.PastTutorial, name: "ソラ");
        // Both players were prepared alike, so the difference cancels the crystals they began
        // with: 90 + 600 + 500 = 1,190.
        Assert.Equal(1_190, Crystals(account) - Crystals(newcomer));

        int Crystals(PreparedAccount of) => installation.Server.Read(of.PlayerId, player => player.FreeCrystals);
    }

    /// <summary>
    /// Times fall ten minutes past the hour, so hour 0 is just after midnight and hour 4 just after
    /// the login day has begun.
    /// </summary>
    private static DateTimeOffset At(int day, int hour) => new(2026, 4, day, hour, 10, 0, TimeSpan.FromHours(9));

    private static void LiveThrough(Journey game, int day)
    {
        game.StopsAtNotices = true;
        game.StartAsReturningPlayer();
        game.Tap("CommonWebView/btnClose");
        List<string> cards = [];
        game.PutAwayBonusCards(card => cards.Add($"{Journey.KindOf(card)} {card.itemsList.Count(place => place.IsStamped)}"));
        // The beginners' and the special card end after seven days. Day 3 gives three cards with 3
        // stamps each, and day 8 gives the daily card alone with 8.
        Assert.Equal(day <= 7 ? [$"beginner {day}", $"special {day}", $"daily {day}"] : [$"daily {day}"], cards);
        // Every card sends one mail, so the number of cards is also the number of mails.
        TakeTheMail(game, day, cards.Count);
        DoTheTraining(game, day);
    }

    private static void TakeTheMail(Journey game, int day, int count)
    {
        game.Tap("PresentBtn");
        game.WaitForControl("GetBtn");
        var mails = DataManage.GetInstance().mailList;
        Assert.Equal(count, mails.Count);
        Assert.All(mails, mail => Assert.Contains($"{day}日目", mail.des));
        for (var left = count; left > 0; left--)
        {
            // Read before the tap, because the mail leaves the list once it is taken. A mail that
            // is not taken together with the others asks for confirmation first.
            var asksFirst = !DataManage.GetInstance().mailList[0].IsTakenWithAll;
            game.Tap("GetBtn#1");
            if (asksFirst) game.Tap("MessageBox/enterBtn");
            game.WaitUntil(() => DataManage.GetInstance().mailList.Count == left - 1);
        }

        game.Tap("PresentBox/btnClose");
    }

    private static void DoTheTraining(Journey game, int day)
    {
        // The merit is recorded on the server while the game runs, so the client has to hear of it
        // before the count below can change.
        game.Server.Change(DataManage.Player.playerId, player => game.Server.Get<Merits>().Record(player, Merit.UnitTrained));
        game.WaitForControl("TaskBtn");
        var missions = DataManage.GetInstance().missionData;
        var home = game.WaitFor<MyPage>();
        game.WaitUntil(() => missions.completeDailyCount == 1);
        Assert.Equal($"{missions.missionCompleteNum}", home.taskNumTips.Owner.GetInTree<Text>(includeInactive: true)!.Value);
        Assert.False(home.PresentNumText.IsRunning);
        var rows = OpenDailies(game);
        var gold = DataManage.Player.gold;
        Assert.Equal(day == Monday, rows.ContainsKey(MondaysLetter));
        game.Tap("MissionItem#1");
        // The button is tapped twice on purpose: the reward must be paid once, which the exact sum
        // of 5,000 gold confirms.
        game.Tap("MissionDialogue/Button", times: 2);
        game.WaitUntil(() => rows[Training].CompleteState == MissionState.CLRARED);
        Assert.Equal(gold + 5_000, DataManage.Player.gold);
    }

    private static void StayUpAllNight(Journey game, int morning)
    {
        // Ten past midnight the daily missions are renewed, but the login day lasts until four.
        // The training is open again, then, and no message may ask for a restart yet.
        Jump(game, At(morning, 0));
        game.Wait(2);
        Assert.Equal(MissionState.RECEIVED, Dailies(game)[Training].CompleteState);
        Assert.Equal(morning == Monday, Dailies(game).ContainsKey(MondaysLetter));
        Assert.Null(game.Find<MessageBox>());
        Jump(game, At(morning, 4));
        // It is ten past four and a new login day has begun. Closing the missions leads back to
        // home, which asks for the restart.
        game.Tap("ButtonClose");
        game.Answer("jintiandedenglujianglikelingqu");
    }

    private static void Jump(Journey game, DateTimeOffset time)
    {
        // Both clocks are set to the same moment, since the server and the game would otherwise
        // disagree about the day.
        game.Server.Now = time;
        GlobalManager.GetInstance().SynchronousTime(time.ToUnixTimeMilliseconds());
    }

    private static Dictionary<int, MissionItemControl> OpenDailies(Journey game)
    {
        game.Tap("TaskBtn");
        game.WaitForControl("MissionItem#1");
        game.Wait(0.5);
        return Dailies(game);
    }

    /// <summary>
    /// Two rows with the same mission id would make ToDictionary throw, so each call also checks
    /// that no mission is listed twice.
    /// </summary>
    private static Dictionary<int, MissionItemControl> Dailies(Journey game) =>
        game.WaitFor<MissionControl>().ListItemsDaily.ToDictionary(row => row.missionDailyStatus!.achiMId);
}
