/*
 * Plays the present box through a running client and compares its pages, rows and message boxes
 * with what DataManage holds. Tests go in through Open, which starts a prepared player with a
 * changed draft, enters the box and hands back its PresentBox. Mail replaces the box's contents
 * with a chosen set of rewards, so that row numbers and sums are known. Later changes to the
 * server's side, the line or the clock are made while the box is open, and waits let the client
 * catch up before anything is compared.
 */
using System.Text.Json.Nodes;
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The present box, where mails and friends' likes wait until they are taken.</summary>
public sealed class PresentJourneys
{
    private static DataManage Store => DataManage.GetInstance();

    /// <summary>
    /// At ten rows a page, 111 mails make 12 pages with a single row on the last. Going left from
    /// page 1 wraps to 12. Taking the lone mail leaves 110, so page 12 is gone and the view falls
    /// back to 11, from where going right wraps to 1.
    /// </summary>
    [Fact]
    public void PagesWrapAndAnEmptiedLastPageGivesWay() => Journey.Play(game =>
    {
        var box = Open(game, Prepared.MidGame, draft => Daybook.GetMails(draft, 111));
        Assert.Equal(("1  /  12", 10, true), (box.pageNumTxt.Value, box.MailList.itemList.Count, game.Shows("ぜんぶで 111通")));
        Assert.Equal("2026/04/01 19:00:00", box.MailList.itemList[0].TitleTxt.Value);
        game.Tap("leftBtn");
        Assert.Equal(("12  /  12", 1), (box.pageNumTxt.Value, box.MailList.itemList.Count));
        game.Tap("GetBtn");
        game.WaitUntil(() => box.pageNumTxt.Value == "11  /  11");
        game.Tap("rightBtn");
        Assert.Equal(("1  /  11", 1_284_600), (box.pageNumTxt.Value, DataManage.Player.gold));
    });

    [Fact]
    public void AMailThatComesLeavesTheListWhereItWasScrolledTo() => Journey.Play(game =>
    {
        var list = Open(game, Prepared.MidGame, draft => Daybook.GetMails(draft, 9)).MailList;
        // A place away from the top is needed here: a list rebuilt from its start would otherwise
        // pass unnoticed.
        list.sv.ScrollTo(Axis.Vertical, 0.4f);
        game.Wait(1);
        var place = list.sv.Content!.AnchoredPosition;

        game.Arrange(draft => Daybook.GetMail(draft, "64-0-1"));
        game.WaitUntil(() => list.itemList.Count == 10);
        game.Wait(1);
        Assert.Equal(place, list.sv.Content.AnchoredPosition);
        Assert.Equal(Store.mailList, list.GetMailDataList());
    });

    [Fact]
    public void TakingAllSumsCurrenciesShowsWhatFoundNoRoomAndThenTheNewRank() => Journey.Play(game =>
    {
        var box = Open(game, Prepared.MidGame, draft =>
        {
            // One free place for two units: 100411 takes it and 200211 has to stay behind.
            draft.Player.UnitBoxSize = draft.Player.Units.Count + 1;
            // Currencies of one type are summed whatever their order among the mails: type 64
            // gives 100 + 70 = 170 and type 79 gives 30 + 50 = 80. The rewards are then shown by
            // rising type: 10, 30, 64, 66, 79.
            Mail(draft, "64-0-100|79-0-30|10-100411-1|64-0-70|79-0-50|66-0-900|10-200211-1|30-30009-1|30-30020-3");
        });
        // The slow line leaves time for Escape before the reply arrives. The key must not keep the
        // rewards from being shown.
        game.Line.Delay = 0.3;
        game.Tap("GetAllBtn");
        game.Press(Key.Escape);
        game.WaitFor<PropRewardBox>();
        Assert.Equal(["100411 ×1", "30020 ×3", "0 ×170", "0 ×900", "0 ×80"], Entries(game));

        // Another update of the player must not make the rank forgotten.
        DataManage.Player.ReadData(new JsonObject());
        game.Tap("enterBtn");
        Assert.Equal(["200211 ×1"], Entries(game));
        // The new rank has to wait its turn: first the rewards, then what found no room, and the
        // rank after that second box is closed.
        Assert.Null(game.Find<RankUpAnima>());
        game.PressBack();
        Assert.Equal("25", game.WaitFor<RankUpAnima>().rankText.Value);
        // 30009 is left in the list as well, though the box of rewards without room did not name
        // it.
        Assert.Equal([200211, 30009], box.MailList.GetMailDataList().Select(mail => mail.rewardResId));
    });

    [Theory]
    [InlineData("10-100411-1", "ユニット枠")]
    [InlineData("20-20018-1", "ディスクの枠がいっぱい")]
    [InlineData("30-30007-1", "これ以上増やせません")]
    [InlineData("30-30009-1", "福引きの鐘を使いますか")]
    public void SomeMailsMeetABoxBeforeAnythingIsSent(string reward, string words) => Journey.Play(game =>
    {
        Open(game, Prepared.Full, draft => Mail(draft, reward));
        // Opening the box sends requests of its own, so they are cleared before the tap. The
        // second of waiting below gives an unwanted request time to leave.
        game.Line.Requests.Clear();
        game.Tap("GetBtn");
        game.WaitForText(words);
        game.Wait(1);
        Assert.Empty(game.Line.Requests);
    });

    [Fact]
    public void ASingleMailAnnouncesANewRankAtOnceAndALapsedOneLeaves() => Journey.Play(game =>
    {
        var box = Open(game, Prepared.MidGame, draft => Mail(draft, "64-0-1|66-0-900"));
        // While replies are lost, the client does not learn that the server has dropped the first
        // mail. It still shows two rows, and the tap on the first asks for a mail that is gone.
        game.Line.State = LineState.LosingReplies;
        game.Arrange(draft => draft.Player.State<MailBox>().Mails.RemoveAt(0));
        game.Host.StepFrames(2);
        game.Line.State = LineState.Working;
        game.Tap("GetBtn#1");
        game.Answer(ApiInfoCode.Gone);
        game.WaitUntil(() => box.MailList.itemList.Count == 1);
        game.Tap("GetBtn");
        game.WaitFor<RankUpAnima>();
    });

    [Fact]
    public void PresentsMoveUpWhenOneIsTakenAndStayWhenTakingAllFails() => Journey.Play(game =>
    {
        var box = Open(game, Prepared.MidGame, draft => Daybook.GetLikes(draft, 12));
        game.Tap("tabBtn01");
        game.Tap("GetBtn#2");
        game.WaitUntil(() => Store.presentList.Count == 11);
        // The first page fills up again from the second: of the 11 presents left it shows the
        // first ten, and the eleventh stays on page 2.
        Assert.Equal(Store.presentList[..10], box.PresentList.GetPresentDataList());

        // The refusal is met on page 2, so that a jump back to page 1 would show as well as a lost
        // row.
        game.Tap("rightBtn");
        game.Line.Mishaps[ApiPaths.BOX_PRESENT_ITEM_ALL] = Mishap.Refused;
        game.Tap("GetAllBtn");
        game.Tap("MessageBox/enterBtn");
        game.Wait(1);
        Assert.Equal(Store.presentList[10..], box.PresentList.GetPresentDataList());
        game.Line.Mishaps.Clear();
        game.Tap("GetAllBtn");
        game.WaitForText("いいねは届いていません");
        // The present taken alone and the eleven taken together pay 20 points each: 4,800 + 240 =
        // 5,040.
        Assert.Equal((4_800 + 12 * 20, false), (DataManage.Player.gachaPt, box.GetAllBtn.Interactable));
    });

    [Theory]
    [InlineData("tabBtn00", 0, "presentLapsed")]
    [InlineData("tabBtn00", 1, "presentLapsed")]
    [InlineData("tabBtn01", 0, ApiInfoCode.Gone)]
    public void TakingAllAfterADeadlineSaysSo(string tab, int stillThere, string words) => Journey.Play(game =>
    {
        var box = Open(game, Prepared.MidGame, draft =>
        {
            Daybook.GetMails(draft, 2);
            Daybook.GetLikes(draft, 2);
            var mails = draft.Player.State<MailBox>().Mails;
            // Mails from this place on lapse in 600,000 ms, the ten minutes by which the server's
            // clock is moved below. With stillThere at 1 the first mail keeps its own deadline and
            // can still be taken.
            for (var place = stillThere; place < mails.Count; place++)
                mails[place] = mails[place] with { Lapses = draft.Now + 600_000 };
        });
        game.Tap(tab);
        game.Server.Now += TimeSpan.FromMinutes(10);
        var gold = DataManage.Player.gold;
        var points = DataManage.Player.gachaPt;
        game.Tap("GetAllBtn");
        game.Answer(words);
        if (stillThere > 0) game.Tap("PropRewardBox/enterBtn");
        game.WaitUntil(() => box.nullTxt.ActiveSelf);
        game.Wait(1);

        // A mail that is still there pays 100 gold. Lapsed mails and likes pay nothing, so the
        // points must not move in any of the cases.
        Assert.Equal((gold + stillThere * 100, points), (DataManage.Player.gold, DataManage.Player.gachaPt));
        Assert.Equal((null, null), (game.Find<PropRewardBox>(), Toast.Current));
    });

    /// <summary>
    /// Time left is rounded up: 30 hours are 1.25 days and read as 2, and 5.5 hours read as 6. From
    /// 24 hours down a mail counts hours while a present still counts days. 4,800 hours would be
    /// 200 days but stop at 99, and a deadline in the past reads as 0 hours for both.
    /// </summary>
    [Theory]
    [InlineData(30, "2日以内", "2日以内", false)]
    [InlineData(24, "24時間以内", "1日以内", false)]
    [InlineData(5.5, "6時間以内", "1日以内", true)]
    [InlineData(4800, "99日以内", "99日以内", false)]
    [InlineData(-3, "0時間以内", "0時間以内", true)]
    public void AMailsLastDayIsToldInHoursAndAPresentsInDays(double hours, string mailTime, string presentTime, bool isRed) =>
        Journey.Play(game =>
    {
        var box = Open(game, Prepared.MidGame, draft => Mail(draft, "64-0-1"));
        var end = GlobalManager.GetInstance().NowTotaMilillisecond + (long)(hours * 3_600_000);
        var mail = new MailData();
        mail.ReadData(new JsonObject { ["id"] = 77, ["effectiveEndTime"] = end, ["rewardResType"] = 64 });
        box.MailList.AddItem(mail);
        box.MailList.AddItem(new PresentData { messageId = 78, effectiveEndTime = end, giveResType = 67 });
        // Row 0 is the mail from the server, so the two added by hand are rows 1 and 2.
        var mailRow = box.MailList.itemList[1];
        var presentRow = box.MailList.itemList[2];
        Assert.Equal((mailTime, presentTime, isRed),
            (mailRow.DateText.Value, presentRow.DateText.Value, mailRow.DateText.Color.G == 0));
        box.MailList.DelItem(77, MailData.SystemList);
        box.MailList.DelItem(78);
        Assert.Single(box.MailList.itemList);
    });

    [Fact]
    public void TheBoxForeseesWhichMailsWillFindRoom() => Journey.Play(game =>
    {
        Open(game, Prepared.MidGame, draft =>
        {
            // One place is left for a unit and one for a disc, so the first mail of each pair fits
            // and the second does not.
            draft.Player.UnitBoxSize = draft.Player.Units.Count + 1;
            while (draft.Player.Discs.Count < UnitBox.DiscPlaces - 1) draft.AddDisc(20001);
            Mail(draft, "10-100411-1|10-200211-1|20-20018-1|20-20018-1");
        });
        var manager = PresentBoxManager.GetInstance();
        manager.InitGetList(Store.mailList);
        // Taking the fitting disc out of the forecast does not move the other disc up: mail 3
        // stays among those without room.
        manager.DelMail(Store.mailList[2].id, MailData.PlayerList);
        Assert.Equal([Store.mailList[0]], manager.getList);
        Assert.Equal([Store.mailList[1], Store.mailList[3]], manager.notReceiveList);
    });

    // Leaves the player with these mails only.
    private static void Mail(Draft draft, string rewards)
    {
        // The prepared player may have mails already. Each reward between the bars becomes a mail
        // of its own, written as type-id-count.
        Daybook.EmptyTheBox(draft);
        Daybook.GetMail(draft, rewards);
    }

    private static PresentBox Open(Journey game, Prepared player, Action<Draft> arrange)
    {
        game.StartAs(player, arrange);
        game.Tap("PresentBtn");
        // GetBtn belongs to a row, so the arrangement must leave at least one mail in the list
        // that opens first.
        game.WaitForControl("GetBtn");
        return game.WaitFor<PresentBox>();
    }

    private static IEnumerable<string> Entries(Journey game) =>
        game.All<PropRewardItem>().Select(entry => $"{entry.data!.rewardResId} {entry.glodText.Value}");
}
