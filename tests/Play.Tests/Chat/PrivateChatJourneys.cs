/*
 * Covers private lines between two players: who can be chosen as addressee, when the server
 * refuses a line, and what counts as unread. Townspeople or bystanders play the other side, and
 * friendships are changed on the server while the client runs, so the tests wait until the client
 * has learned of it. A refused line must be back in the input and must not stand in the list as
 * said. The last two tests start the same installation several times, to check what is remembered
 * between sessions.
 */
using Yorunami.Server;
using static Yorunami.Client.ChatType;

namespace Yorunami.Play.Tests;

/// <summary>Private lines between two players: who may write to whom, and which lines count as unread.</summary>
public sealed class PrivateChatJourneys
{
    private static ChatData Store => DataManage.GetInstance().chatData;

    private static ChatControl Window => ChatControl.instance!;

    [Fact]
    public void APrivateLineNeedsAnAddresseeAndDecentWordsAndTheStationAnswersByItself() => Journey.Play(game =>
    {
        game.Server.OpenTown();
        // The player follows the official station, which puts it in the list of friends to choose
        // from.
        game.StartAs(Prepared.MidGame, draft => draft.Get<Friendships>().Follow(draft.Player.Id, draft.Get<Town>().Official!.Id));
        game.OpenChat();
        game.Tap("btnPrivate");
        // Without an addressee the first refusal asks for a friend. With one, the same text is
        // refused for its words, and it stays in the input both times.
        game.SayInChat("馬鹿");
        game.Answer("qingxuanzehaoyou");
        game.Tap("btnShowFriendList");
        game.Tap("btnMsg");
        game.Tap("sendBtn");
        game.Answer("baohanlejinyongyu");
        Assert.Equal(("馬鹿", 0), (Window.chatInputText.Text, game.ChatLines.Count));

        game.SayInChat("いつも聴いています");
        // The player's own line comes first, and the station's automatic reply is the second.
        Assert.StartsWith("{ReBtn_chat}  ヨルナミ放送局：おたより", game.ChatLines[1]);

        // One letter more than the 140 allowed.
        Window.sendMsgAfterCheck(new string('あ', 141));
        game.WaitForText("140文字まで");
        // 137 letters leave room for three more. The stamp's code does not fit, so it is left out
        // whole and not cut.
        Window.chatInputText.Text = new string('あ', 137);
        Window.StampClick(stampList[2]);
        Assert.Equal(137, Window.chatInputText.Text.Length);
    });

    [Fact]
    public void SomebodyWhoAcceptsWhileTheWindowIsOpenCanBeAnswered() => Journey.Play(game =>
    {
        game.Server.OpenTown(Townspeople.Lively);
        game.StartAs(Prepared.MidGame);
        game.OpenChat();
        game.HearInRoom("ミケ", "フレンド募集中");
        game.Tap("=ミケ");
        game.Tap("btnFriendRequest");
        game.Answer("shifoushenqinghaoyou");
        game.Answer("yaoqinghaoyouwanle");
        game.PressBack();
        // Time enough for ミケ to accept and write a private line, whose reply button is tapped
        // below.
        game.Wait(81);

        game.Tap("btnPrivate");
        Assert.Equal(ChannelType.PRIVATE, Window.CurChannelType);
        game.Tap("ImageLable/Stamp");
        game.SayInChat("こちらこそ");
        Assert.EndsWith("   To ミケ：こちらこそ", game.ChatLines[^1]);
    });

    [Fact]
    public void JoiningAGuildChangesNeitherTheTabNorWhatIsBeingTyped() => Journey.Play(game =>
    {
        game.Server.OpenTown();
        game.StartAs(Prepared.MidGame, draft => Neighbours.Befriend(draft, "ミケ"));
        ChatControl.OpenPrivateChat("ミケ");
        game.Type("chatInputText", "ないしょの話");

        // The news of joining arrives while the player is writing to a friend, and must not turn a
        // private line into one for the guild.
        game.Arrange(draft => Clubs.Join(draft, "夜ふかし番組部"));
        game.WaitForText("ギルドに迎えられました！");
        Assert.Equal((ChannelType.PRIVATE, "ないしょの話"), (Window.CurChannelType, Window.chatInputText.Text));
    });

    /// <summary>
    /// Having written first is enough to be listed as an addressee, even without a friendship. The
    /// tab that refused to open before now opens.
    /// </summary>
    [Fact]
    public void AStrangerWhoHasWrittenCanBeAnswered() => Journey.Play(game =>
    {
        game.Server.OpenTown();
        game.StartAs(Prepared.MidGame);
        game.OpenChat();
        game.Tap("btnPrivate");
        game.WaitForText("フレンドがいません。");
        game.Tap("MessageBox/enterBtn");

        game.Arrange(draft =>
            draft.Get<Chat>().SayUnasked(Neighbours.Named(draft, "ミケ").Id, draft.Player.Id, "はじめまして"));
        game.WaitUntil(() => Store.privateMsgNum == 1);
        game.Tap("btnPrivate");
        game.Tap("btnShowFriendList");
        game.Tap("btnMsg");
        game.SayInChat("こちらこそ");
        Assert.EndsWith("   To ミケ：こちらこそ", game.ChatLines[^1]);
        // The newest line comes first in the server's list.
        game.WaitUntil(() => game.Server.Get<PrivateLines>().Of(game.Account.PlayerId)[0].Text == "こちらこそ");

        // ソラ is no friend and has not written, so the server refuses the line and the text stays
        // with the player.
        Window.addNameToPrivate("ソラ");
        game.SayInChat("きこえますか");
        game.Answer("profileOnlyFriends");
        Assert.Equal("きこえますか", Window.chatInputText.Text);
    });

    [Fact]
    public void TwoPersonsTalkPrivatelyAsLongAsTheyAreFriends() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var friend = game.BefriendBystander("ユウキ");
        game.HearPrivately("ユウキ", "またね");
        game.OpenChat();
        game.Tap("btnPrivate");
        game.Tap("ImageLable/Stamp");
        game.SayInChat("またね");
        Assert.Equal(2, game.ChatLines.Count);

        // The friendship ends on the server, and the chat is tried again only after the client's
        // own list is empty.
        game.Server.Do(() => game.Server.Get<Friendships>().Remove(friend, game.Account.PlayerId));
        game.WaitUntil(() => FriendManager.Instance.friendInfoList_myFriend.Count == 0);
        game.SayInChat("あのね");
        game.Answer("profileOnlyFriends");
        // Choosing the addressee again through the reply button of an old line must not get round
        // the refusal.
        game.Tap("ImageLable/Stamp");
        game.Tap("sendBtn");
        game.Answer("profileOnlyFriends");
        Assert.Equal(("あのね", 2), (Window.chatInputText.Text, game.ChatLines.Count));
        // ユウキ is gone from the list of friends, but the old lines remain and their name still
        // leads to the profile, where replying is disabled.
        game.Tap("btnShowFriendList");
        Assert.Empty(game.WaitFor<ChatFriendListControl>().listChatFriend);
        game.PressBack();
        game.Tap("=ユウキ");
        Assert.False(game.WaitFor<ChatCheckPlayerInfo>().btnReply.Interactable);
    });

    [Fact]
    public void APrivateLineThatTheServerDoesNotPassOnGoesBackToTheInput() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.BefriendBystander("ミケ");
        game.OpenChat();
        ChatControl.OpenPrivateChat("ミケ");
        // The first ten lines pass and the eleventh is refused, so it returns to the input.
        for (var line = 1; line <= 11; line++) game.SayInChat($"{line}");
        game.WaitForText("発言が続いています");

        game.WaitUntil(() => Window.chatInputText.Text == "11");
        Assert.Equal(11, game.ChatLines.Count);
        Assert.EndsWith("To ミケ：10", game.ChatLines[^2]);
    });

    [Fact]
    public void ANewFriendDoesNotScrollTheOpenListOfFriends() => Journey.Play(game =>
    {
        game.Server.OpenTown();
        // Twenty friends make the list long enough to scroll.
        game.StartAs(Prepared.MidGame, draft => Neighbours.BefriendTheFirst(draft, 20));
        game.OpenChat();
        game.Tap("btnPrivate");
        game.Tap("btnShowFriendList");
        var list = game.WaitFor<ChatFriendListControl>().itemsArea.GetInParents<ScrollArea>()!;
        list.ScrollTo(Axis.Vertical, 0.4f);
        game.Wait(0.5);
        // The position of the content is compared, not the scroll value, since that value is
        // relative to a height that a new entry changes.
        var place = list.Content!.AnchoredPosition;

        game.BefriendBystander("ユウキ");
        game.WaitUntil(() => FriendManager.Instance.getFriendByName("ユウキ") is not null);
        game.Wait(0.5);
        Assert.Equal(place, list.Content.AnchoredPosition);

        game.PressBack();
        game.Tap("btnShowFriendList");
        game.Wait(0.5);
        // A list that is opened anew starts at its top, which is the value 1.
        Assert.Equal(1, list.Value.Y, 2);
    });

    /// <summary>
    /// Plays three sessions on one installation. The first leaves one unread line each from ミケ and
    /// ソラ, the second must count only one, and the third none.
    /// </summary>
    [Fact]
    public void ALineThatCameOvernightCountsAsUnreadOnceAndABlockedOneNever()
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            game.HearPrivately("ミケ", "またね");
            game.OpenChat();
            game.Wait(1);
            ChatControl.OpenPrivateChat("ミケ");
            game.SayInChat("おやすみ");
            game.SayInChat("おやすみ");
            game.Wait(1);
            game.Tap("btnClose");
            game.HearPrivately("ソラ", "お知らせです");
            game.HearPrivately("ミケ", "おはよう");
            // The block comes after the line of ソラ, so a line that is already stored must be left
            // out of the count as well.
            ChatManager.addSheldName("ソラ");
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.OpenChat();
            // The count is complete only after the earlier private lines have been fetched.
            game.WaitUntil(() => Store.isRequestPrivateList);
            // Only the last line of ミケ counts: the earlier one was read, the player's own do not
            // matter and ソラ is blocked.
            Assert.Equal(1, Store.privateMsgNum);
            // Opening the private tab marks the line as read, and this must last until the next
            // start.
            game.Tap("btnPrivate");
            game.Wait(1);
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.OpenChat();
            game.WaitUntil(() => Store.isRequestPrivateList);
            Assert.Equal(0, Store.privateMsgNum);
        });
    }

    [Fact]
    public void ALineOfAnEarlierDayTellsItsDate()
    {
        using var installation = new Installation();
        var server = installation.Server;
        // Both ids are kept outside the first session because Say needs them after it has ended.
        var friend = 0;
        var player = 0;
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            friend = game.BefriendBystander("ミケ");
            player = game.Account.PlayerId;
        });
        Say("おやすみ");
        // A day passes on the server between the two lines, so the first shows a date and the
        // second a time of day.
        server.Advance(TimeSpan.FromDays(1));
        Say("おはよう");
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.OpenChat();
            game.Tap("btnPrivate");
            game.Wait(1);
            Assert.Collection(
                game.All<ChatLineFrame>().Select(line => line.time.Value).Where(time => time != ""),
                yesterday => Assert.Equal("4/1", yesterday),
                today => Assert.Matches(@"^\d\d:\d\d$", today));
        });

        // Speaks on the server while no client is running, so the player finds both lines at the
        // next start.
        void Say(string text) => server.Do(() => server.Get<Chat>().SayPrivately(friend, player, text));
    }
}
