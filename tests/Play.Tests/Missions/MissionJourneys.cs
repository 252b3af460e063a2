/*
 * Drives the missions' screen from opening it to claiming a reward, for achievements that follow
 * each other in chains and for daily missions. Merits are recorded in the draft before the game
 * starts, so the screen loads with the progress a test needs; OpenAchievements does this for the
 * achievements and Rows reads what is on show. A claim goes from a row to its dialogue and on to
 * the server, so tests wait for a count to change before they go on. The tests around midnight
 * move a clock by just the time that is missing.
 */
using Yorunami.Server;
using static Yorunami.Client.MissionState;

namespace Yorunami.Play.Tests;

/// <summary>The missions' screen: its rows in their order, and the rewards that are claimed there.</summary>
public sealed class MissionJourneys
{
    private static MissionData Missions => DataManage.GetInstance().missionData;

    [Theory]
    [InlineData(114, "57%")]
    [InlineData(106, "53%")]
    public void AChainShowsItsLastClaimedStepAndTheNext(int questsWon, string progress) => Journey.Play(game =>
    {
        var view = OpenAchievements(game, Merit.QuestWon, questsWon);
        var crystals = DataManage.Player.coin;
        for (var step = 0; step < 3; step++)
        {
            // Each claim brings the chain's next step to the top, so the first row is 101, then
            // 102, then 103. A step that appears during the visit is marked as new, while the
            // first was there from the beginning.
            Assert.Equal((101 + step, COMPLETE, step > 0),
                (Rows(view)[0].missionStatus!.mid, Rows(view)[0].CompleteState, Rows(view)[0].imgNew.IsActive));
            game.Tap("MissionItem#1");
            game.Tap("MissionDialogue/Button");
            // The claim is settled when the server's answer has been counted, and the next round
            // must not start before that.
            game.WaitUntil(() => Missions.ClaimedCount == step + 1);
        }

        var chain =
            view.Achievements.Entries.Where(step => step.achiType == (int)Merit.QuestWon).Select(step => step.mid).ToList();
        // Two of the four steps remain in view: the one under way, which still shows its reward,
        // and the one claimed last, which does not.
        Assert.Equal([$"104 {progress} True", "103 100% False"], chain.Select(DescribeRow));
        // The claimed step has sunk to the end of the list, and the three rewards add up to 180
        // crystals.
        Assert.Equal((103, crystals + 180), (view.Achievements.Entries[^1].mid, DataManage.Player.coin));

        var order = view.Achievements.Entries.Select(step => step.mid).ToList();
        game.Tap("ButtonClose");
        game.Tap("TaskBtn");
        game.Tap("ButtonUsually");
        game.Wait(1);
        view = game.WaitFor<MissionControl>();
        // Reopening must give the same order as the changes made during the visit, but without the
        // marks for new steps.
        Assert.Equal(order, view.Achievements.Entries.Select(step => step.mid));
        Assert.DoesNotContain(Rows(view), row => row.imgNew.IsActive);
        // The data keep the whole chain, although the screen shows no more than its last two
        // steps.
        Assert.Equal([101, 102, 103, 104],
            Missions.ListMissionStatus.Where(step => step.achiType == (int)Merit.QuestWon).Select(step => step.mid));

        // The step's id, its progress, and whether it shows a reward.
        string DescribeRow(int step)
        {
            var row = view.Achievements.Reveal(step)!;
            return $"{row.missionStatus!.mid} {row.textPrecent.Value} {row.imgRewardArea.IsRunning}";
        }
    });

    [Fact]
    public void TheTutorialFindsItsControlsAndARewardInTheFirstRow() => Journey.Play(game =>
    {
        var view = OpenAchievements(game, Merit.UnitTrained, 1);
        // The controls are looked up by their full path in the scene, so renaming or moving an
        // object on one of these paths breaks the test.
        Assert.NotNull(Control("Mission/ButtonUsually"));
        Assert.NotNull(Control("Mission/ButtonClose"));
        var row = Control("Mission/ImageMask/Image/ItemArea/MissionItem")!;
        var top = row.Transform.AnchoredPosition.Y;
        var spacer = new SceneObject("temp", view.itemAreaUsual) { SiblingIndex = 0 };
        spacer.Add<LayoutHint>().MinHeight = 83;
        game.Wait(0.1);
        // The row must move down by the spacer's height of 83 plus at most 9 for the gap between
        // rows.
        Assert.InRange(top - row.Transform.AnchoredPosition.Y, 83, 92);
        game.Tap("MissionItem#1");
        game.WaitForText("ユニットを強化する(<color=#1AF60FFF>1/1</color>)");
        Assert.NotNull(Control("MissionDialogue/Button"));
        game.Tap("MissionDialogue/Button");
        game.WaitUntil(() => Missions.ClaimedCount == 1);
        game.Tap("MissionItem#2");
        game.WaitForText("プレゼントを受け取る(<color=#FF0000FF>0/1</color>)");

        // Gives null when the path leads nowhere, so that the assertion fails at the path
        // concerned.
        static Control? Control(string path) => SceneConstant.UIContainer.Find(path)?.Get<Control>();
    });

    [Fact]
    public void RowsCanBeOrderedAnewAndHeldInPlace() => Journey.Play(game =>
    {
        var view = OpenAchievements(game, Merit.QuestWon, 1);
        var claimable = Rows(view)[0];
        var top = claimable.Transform.AnchoredPosition;
        // With the layout stopped, a new order in the tree no longer moves the rows on the screen.
        // The claimable row therefore becomes the last child and yet keeps its place at the top.
        view.stopGroupUsual();
        var order = Comparer<MissionItemControl>.Create(MissionControl.sortByComplete);
        MissionControl.reAddItems(view.itemAreaUsual, [.. Rows(view).OrderDescending(order)]);
        game.Wait(0.1);
        Assert.Equal((claimable, top), (Rows(view)[^1], claimable.Transform.AnchoredPosition));
    });

    [Fact]
    public void AMissionUnderWayTellsItsProgressAndSendsNothing() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.Get<Merits>().Record(draft.Player, Merit.QuestWon, 2));
        game.Tap("TaskBtn");
        game.Tap("MissionItem#1");
        game.WaitForText("クエストを3回クリアする(<color=#FF0000FF>2</color>/3)");
        var row = game.WaitFor<MissionControl>().ListItemsDaily[0];
        // Two wins of three fill 0.6667 of the bar, but the text is cut down to 66% and not
        // rounded up. Five hours are left because it is seven in the evening and the missions
        // change at midnight.
        Assert.Equal(("66%", 0.6667f, "残り5時間"), (row.textPrecent.Value, row.imgPrecent.Fill, row.textTime.Value));
        Assert.False(MyPageManager.GetInstance().taskIsNew);
        // Cleared here so that the check below covers nothing but the closing of the dialogue.
        game.Line.Requests.Clear();
        game.Tap("=OK");
        game.WaitUntil(() => game.Find<MissionDialogueControl>() == null);
        Assert.Empty(game.Line.Requests);

        row.setDailyCompleteState(new MissionDailyStatus { achiMId = 1, achiAmount = 3 });
        Assert.True(row.imgComplete.IsActive);
        var step = new MissionStatusData();
        // The fields are separated by "^": the first is the id 102, the second the needed count 10
        // and the fourth the star 2.
        step.DecodeByString("102^10^x^2^1^1");
        row.setCompleteState(step);
        Assert.Equal((102, 10, 2, true), (step.mid, step.needCount, step.star, row.imgClear.IsActive));
    });

    [Fact]
    public void ADaysRewardIsOfferedNoLongerThanThatDayAndThenLiesInThePresentBox() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.Get<Merits>().Record(draft.Player, Merit.QuestWon, 3));
        game.Tap("TaskBtn");
        game.Tap("MissionItem#1");
        game.WaitForControl("MissionDialogue/Button");

        var mails = DataManage.GetInstance().mailNum;
        var midnight = GlobalManager.GetInstance().NowDateTime.Date.AddDays(1);
        // Adds exactly what is missing to midnight while the dialogue is open. The game must
        // notice the change by itself, close the dialogue and find the unclaimed reward among its
        // mails.
        game.Host.StartDate += midnight - GlobalManager.GetInstance().NowDateTime;
        game.WaitForText(LanguageManager.Get("missionsRenewed"));
        game.WaitUntil(() => game.Find<MissionDialogueControl>() == null);
        Assert.Equal(mails + 1, DataManage.GetInstance().mailNum);
    });

    [Fact]
    public void ARewardThatIsClaimedJustAfterMidnightIsSaidToLieInThePresentBox() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.Get<Merits>().Record(draft.Player, Merit.QuestWon, 3));
        game.Tap("TaskBtn");
        game.Tap("MissionItem#1");
        game.WaitForControl("MissionDialogue/Button");
        var mails = DataManage.GetInstance().mailNum;
        // Just the server's clock passes midnight, so the dialogue still offers the reward. The
        // claim then arrives a day late and is answered with a message, and one more mail must
        // turn up.
        game.Server.Now += GlobalManager.GetInstance().NowDateTime.Date.AddDays(1) - GlobalManager.GetInstance().NowDateTime;

        game.Tap("MissionDialogue/Button");

        game.Answer("missionRewardMailed");
        game.WaitUntil(() => DataManage.GetInstance().mailNum == mails + 1);
    });

    [Fact]
    public void AMissionDoneInTheChatBelowCanBeClaimedAtOnce() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.Tap("TaskBtn");
        // Taken before the chat opens and used again afterwards: the list has to update beneath
        // the chat, without being opened anew.
        var dailies = game.WaitFor<MissionControl>().Dailies;
        game.WaitUntil(() => dailies.Entries.Any(IsTheChatMission));
        game.OpenChat();
        game.SayInChat("こんばんは");
        game.WaitUntil(() => dailies.Reveal(dailies.Entries.First(IsTheChatMission).achiMId)!.CompleteState == COMPLETE);

        static bool IsTheChatMission(MissionDailyStatus daily) => daily.mAchievementDaily!.name == "ひとことオンエア";
    });

    private static MissionControl OpenAchievements(Journey game, Merit merit, int times)
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.Get<Merits>().Record(draft.Player, merit, times));
        game.Tap("TaskBtn");
        game.Tap("ButtonUsually");
        game.Wait(1);
        return game.WaitFor<MissionControl>();
    }

    /// <summary>
    /// Collects the rows afresh in the order of the tree, with the topmost at index 0. A list taken
    /// earlier does not follow later changes.
    /// </summary>
    private static List<MissionItemControl> Rows(MissionControl view) =>
        [.. view.itemAreaUsual.GetAllInTree<MissionItemControl>()];
}
