using Yorunami.Server;
using static Yorunami.Client.ChatType;

namespace Yorunami.Play.Tests;

/// <summary>What becomes of a line from its first letter until it has been heard.</summary>
public sealed class LineFateJourneys
{
    private static ChatControl Window => ChatControl.instance!;

    public static TheoryData<string> Tabs => new("btnAll", "btnSociety", "btnPrivate");

    [Theory]
    [MemberData(nameof(Tabs))]
    public void WhatIsSaidTooFastComesBackLineByLine(string tab) => InChat(game =>
    {
        Turn(game, tab);

        // A guild talks without the chat's own connection.
        if (tab == "btnSociety") game.Line.Break(ServiceConfigUtil.Addresses.Chat);
        for (var line = 1; line <= 12; line++)
        {
            game.SayInChat($"{line}行目");
            game.Wait(0.2);
        }

        game.WaitForText("発言が続いています");
        game.WaitUntil(() => Window.chatInputText.Text == "11行目");
        game.Wait(10);
        game.Tap("sendBtn");
        game.WaitUntil(() => Window.chatInputText.Text == "12行目");
        game.Tap("sendBtn");
        game.WaitUntil(() => Heard(game).Count == 12);
        Assert.Equal(("", 12), (Window.chatInputText.Text, Heard(game).Distinct().Count()));
    });

    [Theory]
    [InlineData("btnStamp", "Stamp#12")]
    [InlineData("btnSettingText", "=おめでとう！")]
    public void StampsAndPhrasesThatAreRefusedDoNotComeBackIntoTheInput(string panel, string control) => InChat(game =>
    {
        if (game.CanTap(panel)) game.Tap(panel);
        game.Tap(control);
        game.ClickOn(16, pause: 0.5);
        game.WaitForText("発言が続いています");
        game.Wait(2);
        Assert.Equal("", Window.chatInputText.Text);
    });

    [Fact]
    public void ABegunLineWaitsWhereItBelongs() => InChat(game =>
    {
        game.Type("chatInputText", "みんなへ");
        Turn(game, "btnSociety");
        Assert.Equal("", Window.chatInputText.Text);
        game.Type("chatInputText", "ギルドへ");
        Turn(game, "btnPrivate");
        game.Type("chatInputText", "ミケへ");
        ChatControl.OpenPrivateChat("ソラ");
        Assert.Equal("", Window.chatInputText.Text);

        game.Tap("Chat/btnClose");
        game.OpenChat();
        Assert.Equal("みんなへ", Window.chatInputText.Text);
        Turn(game, "btnSociety");
        Assert.Equal("ギルドへ", Window.chatInputText.Text);
        ChatControl.OpenPrivateChat("ミケ");
        Assert.Equal("ミケへ", Window.chatInputText.Text);
    });

    [Fact]
    public void WhoIsSentAwayWhileTypingHearsItAndSaysNothingToOthers() => InChat(game =>
    {
        Turn(game, "btnSociety");
        game.Type("chatInputText", "ここだけの");
        game.Arrange(Clubs.BeSentAway);
        game.WaitForBox("niyijingbeigonghuitichu");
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
        Turn(game, tab);
        foreach (var (moment, isTold) in ((double, bool)[])[(0.1, false), (0.2, true), (1, false), (1.5, true), (2.5, false), (4, false)])
        {
            game.Type("chatInputText", $"{moment}");
            if (isTold) game.Line.Break();
            else game.Line.BreakInSilence();
            game.Sleep(60);
            game.Wait(moment);
            game.Tap("sendBtn");
            game.Wait(20);
            Assert.True(Heard(game).Contains($"{moment}") ^ Window.chatInputText.Text == $"{moment}", $"after {moment} s");
            Window.chatInputText.Text = "";
        }
    });

    /// <summary>The lost connection restarts the game.</summary>
    [Theory]
    [MemberData(nameof(Tabs))]
    public void WhatTheServersEndHasCutOffComesBackAfterTheRestart(string tab) => InChat(game =>
    {
        foreach (var isSaid in (bool[])[true, false])
        {
            Turn(game, tab);
            game.Type("chatInputText", $"こんばんは{isSaid}");
            game.Line.Delay = 0.1;
            if (isSaid) game.Press(Key.Enter);
            game.Server.Restart();
            game.Answer("wangluocuowu");
            game.StartAsReturningPlayer();

            game.OpenChat();
            Turn(game, tab);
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

    private static void Turn(Journey game, string tab)
    {
        if (tab == "btnPrivate") ChatControl.OpenPrivateChat("ミケ");
        else game.Tap(tab);
    }

    // A room and a guild hear each line together with its speaker.
    private static List<string> Heard(Journey game)
    {
        var (store, player) = (DataManage.GetInstance().chatData, game.Account.PlayerId);
        var told = store.ChatNormalList.FindAll(line => line.targetMsgType == TargetMessageType.ALL).Concat(store.SocietyList);
        return
        [
            .. told.Where(line => line.IsOwn).Select(line => line.content),
            .. game.Server.Get<PrivateLines>().Of(player).Where(line => line.SpeakerId == player).Select(line => line.Text),
        ];
    }
}
