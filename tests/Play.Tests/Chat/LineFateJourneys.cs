/*
 * Checks that a typed line is either heard or given back to the input, and never both or neither,
 * when it is sent too fast, when the player is expelled, when the connection dies and when the
 * server restarts. InChat puts the player in a guild with two friends, so that each tab in Tabs
 * can be spoken on. ChooseTab opens one of them, and Heard collects the player's lines that got
 * through, which the tests compare with the text in the input.
 */
using Yorunami.Server;
using static Yorunami.Client.ChatType;

namespace Yorunami.Play.Tests;

/// <summary>A typed line is heard once or comes back into the input, whatever happens to the player or the connection.</summary>
public sealed class LineFateJourneys
{
    private static ChatControl Window => ChatControl.instance!;

    public static TheoryData<string> Tabs => new("btnAll", "btnSociety", "btnPrivate");

    [Theory]
    [MemberData(nameof(Tabs))]
    public void LinesThatAreSentTooFastComeBackOneByOne(string tab) => InChat(game =>
    {
        ChooseTab(game, tab);

        // A guild talks without the chat's own connection.
        if (tab == "btnSociety") game.Line.Break(ServiceConfigUtil.Addresses.Chat);
        for (var line = 1; line <= 12; line++)
        {
            game.SayInChat($"{line}行目");
            game.Wait(0.2);
        }

        game.WaitForText("発言が続いています");
        game.WaitUntil(() => Window.chatInputText.Text == "11行目");
        // The pause lets the limit on speaking run out before the refused lines are sent again.
        game.Wait(10);
        game.Tap("sendBtn");
        game.WaitUntil(() => Window.chatInputText.Text == "12行目");
        game.Tap("sendBtn");
        game.WaitUntil(() => Heard(game).Count == 12);
        // Twelve lines heard and twelve distinct ones mean that nothing was lost or said twice.
        Assert.Equal(("", 12), (Window.chatInputText.Text, Heard(game).Distinct().Count()));
    });

    [Theory]
    [InlineData("btnStamp", "Stamp#12")]
    [InlineData("btnSettingText", "=おめでとう！")]
    public void StampsAndPhrasesThatAreRefusedDoNotComeBackIntoTheInput(string panel, string control) => InChat(game =>
    {
        // The panel may be open already, and then its button cannot be tapped.
        if (game.CanTap(panel)) game.Tap(panel);
        game.Tap(control);
        // Sixteen clicks go well beyond the limit. What was never typed must not appear as text in
        // the input, and the two seconds below give it time to do so.
        game.ClickOn(16, pause: 0.5);
        game.WaitForText("発言が続いています");
        game.Wait(2);
        Assert.Equal("", Window.chatInputText.Text);
    });

    /// <summary>
    /// Unsent text is kept per tab, and on the private tab per friend: ソラ starts empty although ミケ
    /// has a draft. The drafts also outlast the closing of the window.
    /// </summary>
    [Fact]
    public void EachTabAndEachFriendKeepsItsUnsentLine() => InChat(game =>
    {
        game.Type("chatInputText", "みんなへ");
        ChooseTab(game, "btnSociety");
        Assert.Equal("", Window.chatInputText.Text);
        game.Type("chatInputText", "ギルドへ");
        ChooseTab(game, "btnPrivate");
        game.Type("chatInputText", "ミケへ");
        ChatControl.OpenPrivateChat("ソラ");
        Assert.Equal("", Window.chatInputText.Text);

        game.Tap("Chat/btnClose");
        game.OpenChat();
        Assert.Equal("みんなへ", Window.chatInputText.Text);
        ChooseTab(game, "btnSociety");
        Assert.Equal("ギルドへ", Window.chatInputText.Text);
        ChatControl.OpenPrivateChat("ミケ");
        Assert.Equal("ミケへ", Window.chatInputText.Text);
    });

    [Fact]
    public void AMemberWhoIsExpelledWhileTypingIsToldAndSaysNothingToOthers() => InChat(game =>
    {
        ChooseTab(game, "btnSociety");
        game.Type("chatInputText", "ここだけの");
        game.Arrange(Clubs.BeSentAway);
        game.WaitForBox("niyijingbeigonghuitichu");
        // The player types on without noticing the box. The window has moved to the common tab by
        // now, so words meant for the guild would be heard by the whole room if they were
        // accepted.
        foreach (var rest in (string[])["話ですが", "ひみつです"])
        {
            InputFeed.Type(rest);
            game.Wait(0.1);
            game.Press(Key.Enter);
            game.Wait(1);
        }

        Assert.Equal((ChannelType.ALL, ""), (Window.CurChannelType, Window.chatInputText.Text));
        Assert.Empty(Heard(game));
    });

    [Theory]
    [MemberData(nameof(Tabs))]
    public void ALineSaidOnADeadConnectionIsHeardOrComesBack(string tab) => InChat(game =>
    {
        ChooseTab(game, tab);
        (double Seconds, bool IsTold)[] breaks = [(0.1, false), (0.2, true), (1, false), (1.5, true), (2.5, false), (4, false)];
        // Each round waits a different time between the break and the sending, so the line meets
        // the connection at different stages of noticing and recovering. A break is either told to
        // the client or happens in silence.
        foreach (var (seconds, isTold) in breaks)
        {
            var text = $"{seconds}";
            game.Type("chatInputText", text);
            if (isTold) game.Line.Break();
            else game.Line.BreakInSilence();
            game.Sleep(60);
            game.Wait(seconds);
            game.Tap("sendBtn");
            game.Wait(20);
            var isHeard = Heard(game).Contains(text);
            var isBack = Window.chatInputText.Text == text;
            // Both at once would tempt the player to say the line twice, and neither would lose
            // it.
            Assert.True(isHeard != isBack, $"after {seconds} s: heard {isHeard}, back in the input {isBack}");
            Window.chatInputText.Text = "";
        }
    });

    // When the server ends, so does the connection, and the game begins anew.
    [Theory]
    [MemberData(nameof(Tabs))]
    public void ALineThatTheServersEndCutOffIsBackInTheInputAfterTheNewStart(string tab) => InChat(game =>
    {
        // The first round sends the line and the second only types it. Both must find it in the
        // input after the new start.
        foreach (var isSaid in (bool[])[true, false])
        {
            ChooseTab(game, tab);
            game.Type("chatInputText", $"こんばんは{isSaid}");
            // The delay keeps the sent line on its way while the server restarts.
            game.Line.Delay = 0.1;
            if (isSaid) game.Press(Key.Enter);
            game.Server.Restart();
            game.Answer("wangluocuowu");
            game.StartAsReturningPlayer();

            game.OpenChat();
            ChooseTab(game, tab);
            game.WaitUntil(() => Window.chatInputText.Text == $"こんばんは{isSaid}");
            game.ExpectErrors("The server closed the connection");
        }
    });

    private static void InChat(Action<Journey> story) => Journey.Play(game =>
    {
        game.StartInGuild(draft => Neighbours.Befriend(draft, "ミケ", "ソラ"));
        game.OpenChat();
        game.Wait(1);
        story(game);
    });

    /// <summary>
    /// The private tab needs an addressee before anything can be sent, so it is opened on ミケ.
    /// </summary>
    private static void ChooseTab(Journey game, string tab)
    {
        if (tab == "btnPrivate") ChatControl.OpenPrivateChat("ミケ");
        else game.Tap(tab);
    }

    // The player's own lines that have reached others. Those to a room or a guild come to their speaker only with the others.
    private static List<string> Heard(Journey game)
    {
        var store = DataManage.GetInstance().chatData;
        var player = game.Account.PlayerId;
        // The normal list holds other kinds of lines besides those to the room, hence the filter.
        // Private lines are read from the server instead, which shows that it took them.
        var told = store.ChatNormalList.FindAll(line => line.targetMsgType == TargetMessageType.ALL).Concat(store.SocietyList);
        return
        [
            .. told.Where(line => line.IsOwn).Select(line => line.content),
            .. game.Server.Get<PrivateLines>().Of(player).Where(line => line.SpeakerId == player).Select(line => line.Text),
        ];
    }
}
