/*
 * Sends mails with gifts through the PostOffice and receives them as a client does, one by one or
 * all at once. Send returns the ids in the order of the gifts, and the tests use these to follow
 * each mail. They check that a gift is handed out once, while the mail is still kept and only if
 * the player has room for it, and that a refused mail stays in the box.
 */
namespace Yorunami.Server.Tests;

/// <summary>Receiving what lies in the player's mailbox.</summary>
public sealed class MailTests : ServerTest
{
    [Fact]
    public void AMailIsReceivedOnceFromItsOwnListAndWithinItsWeek()
    {
        var ids = Send("64-0-500|64-0-7");
        var gold = Read(player => player.Gold);
        Assert.Equal(ApiInfoCode.Gone, Receive(ids[0], msgType: 0).Code);
        Assert.Equal(ApiInfoCode.BadRequest, Receive(ids[0], msgType: 2).Code);
        var answer = Receive(ids[0]).Answer;
        Assert.Equal((ids[0], 1), ((int)answer["deleteMsgId"]!, (int)answer["deleteMsgType"]!));
        Assert.Equal(ApiInfoCode.Gone, Receive(ids[0]).Code);
        Server.Now += TimeSpan.FromDays(7);
        Assert.Equal(ApiInfoCode.Gone, Receive(ids[1]).Code);
        // Of all these attempts only one succeeded, so the gold grows by 500 once and one received
        // mail is counted.
        Assert.Equal((gold + 500, 1), Read(player => (player.Gold, Merits.Total(player, Merit.MailReceived))));
    }

    [Fact]
    public void ABoostWaitsLongerThanWhatIsSimplyReceived()
    {
        var ids = Send("64-0-5|30-30008-1");
        // Exactly at the end of the ordinary time the gold is gone already, while the boost, item
        // 30008, can still be received.
        Server.Now += PostOffice.OrdinaryKeeping;
        Assert.Equal((ApiInfoCode.Gone, ApiInfoCode.SUCCESS), (Receive(ids[0]).Code, Receive(ids[1]).Code));
    }

    [Fact]
    public void WhatFindsNoRoomStaysInTheBox()
    {
        // Room for just one more unit, so the first of the two units fits and the second doesn't.
        Change(player => player.UnitBoxSize = player.Units.Count + 1);
        var ids = Send("10-100411-1|10-100411-1|64-0-5");
        // The unknown id 999 and the empty entry after the last comma must appear in neither list
        // of the answer.
        var all = new { playerMsgIds = $"{string.Join(',', ids)},999,", sysMsgIds = "" };
        var answer = Sora.Ask(ApiPaths.BOX_MAIL_ITEM_ALL, all).Answer;
        // The gold after the refused unit is received all the same: one failure doesn't end the
        // run.
        Assert.Equal($"{ids[0]},{ids[2]}", (string)answer["sucPlayerMsgIds"]!);
        Assert.Equal($"{ids[1]}", (string)answer["failPlayerMsgIds"]!);
        Assert.Equal(("", ""), ((string)answer["sucSysMsgIds"]!, (string)answer["failSysMsgIds"]!));

        Assert.Equal(ApiInfoCode.BoxFull, Receive(ids[1]).Code);
        Change(player => player.UnitBoxSize = UnitBox.MostUnitPlaces);
        Assert.Equal(ApiInfoCode.SUCCESS, Receive(ids[1]).Code);
        // With the unit box at its largest size, item 30007 is refused as well.
        Assert.Equal(ApiInfoCode.BoxFull, Receive(Send("30-30007-1")[0]).Code);
        Change(player => player.Stamina = new(Energies.Most, Now));
        Assert.Equal(ApiInfoCode.AlreadyFull, Receive(Send("61-0-5")[0]).Code);
    }

    [Fact]
    public void ALettersWordsCannotShiftItsFields()
    {
        Send("64-0-5");
        var mails = Sora.Ask(ApiPaths.BOX_REFRESH_LIST).Update["playerMessageBox"]!.AsArray();
        // The letter's title and text contain "^", which also separates the fields of a row. If
        // they were passed on as they are, Split would find more than 10 fields.
        Assert.All(mails, mail => Assert.Equal(10, $"{mail}".Split('^').Length));
    }

    // Sends the player a mail for each gift.
    // reward: The gifts as "type-id-amount", with "|" between them.
    // Returns the mails' ids.
    private List<int> Send(string reward)
    {
        var gifts = Gift.Parse(reward);
        Change(player => Server.Get<PostOffice>().Send(player, new Letter("^_^", "^o^"), gifts));
        // Relies on new mails being added at the end of the box, one for each gift.
        return Read(player => player.State<MailBox>().Mails.TakeLast(gifts.Count).Select(mail => mail.Id).ToList());
    }

    // msgType: The list in which the mail lies, as a number of MailKind.
    private Reply Receive(int msgId, int msgType = 1) => Sora.Ask(ApiPaths.BOX_MAIL_ITEM, new { msgId, msgType });
}
