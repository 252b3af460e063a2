/*
 * Plays the chat's window through taps and typing in a running game, then compares what the list
 * of lines, the client's store and the server hold. Most tests go through InChat, which starts a
 * prepared account and opens the chat before the story runs. Tests that need a second player, a
 * town or friends before the start call Journey.Play themselves. In an InChat story the list
 * begins with the notice of entering room 1, so several checks skip it with [1..]. The last tests
 * call methods of the window and of the small chat directly.
 */
using Yorunami.Server;
using static Yorunami.Client.ChatType;

namespace Yorunami.Play.Tests;

/// <summary>The chat's window: its channels and rooms, its list of lines, and the profiles that names lead to.</summary>
public sealed class ChatJourneys
{
    // What the player's own lines begin with.
    private const string OwnIcon = "{myCommentIcon}   ";

    private static ChatData Store => DataManage.GetInstance().chatData;

    /// <summary>
    /// The instance is null once the window is gone, so this may be read only while the chat is
    /// open. It is looked up at each use, because a reopened chat need not be the same object.
    /// </summary>
    private static ChatControl Window => ChatControl.instance!;

    /// <summary>
    /// Haruto is the player under test, and Yuki is a second client on the same server. Yuki's
    /// guild line and private line arrive while Haruto still looks at the common tab, which is what
    /// makes the unread badges appear.
    /// </summary>
    [Fact]
    public void TwoPlayersTalkInAllThreeChannelsAndTheMissionCountsIt() => Journey.Play(game =>
    {
        // The message of the charter is what the guild tab must show in textSystem further down.
        var charter = Clubs.OpenCharter with { Message = "今夜は21時からです。" };
        game.StartAs(Prepared.MidGame, draft => draft.Get<Guilds>().Create(draft.Player, "夜の波", charter));
        var haruto = game.Account.PlayerId;
        var yuki = game.Join(Prepared.MidGame, "ユウキ", draft =>
        {
            draft.Get<Guilds>().Join(draft.Player, draft.Get<Guilds>().GuildIdOf(haruto));
            draft.Get<Friendships>().Befriend(draft.Player.Id, haruto);
        });
        game.OpenChat();
        // One line tries five things at once: the size tag stays as plain text, the sun sign is
        // dropped, #lau becomes stamp01, #abc names no stamp and stays, and 馬鹿 turns into two
        // asterisks.
        game.SayInChat("<size=90>やあ☀ #lau#abc 馬鹿");
        // Yuki has not opened the window yet, so the line is awaited in its short form, where a
        // stamp reads [stamp].
        yuki.Do(other => other.WaitForText("<size=90>やあ [stamp]"));
        Assert.Equal(OwnIcon + "ハルト：<size=90>やあ {stamp01}#abc **", game.ChatLines[^1]);
        // With markup off, a tag that a player types cannot change how the line is drawn.
        Assert.All(game.All<ChatHyperlink>(), piece => Assert.False(piece.Get<Text>()!.Style.Markup));

        // Haruto is Yuki's one friend, so the first btnMsg in the list addresses the private line
        // to Haruto. The wait at the end gives it time to arrive.
        yuki.Do(other =>
        {
            other.OpenChat();
            other.Tap("btnSociety");
            other.SayInChat("集合！");
            other.Tap("btnPrivate");
            other.Tap("btnShowFriendList");
            other.Tap("btnMsg");
            other.SayInChat("ないしょの話");
            other.Wait(0.5);
        });
        Assert.Equal(OwnIcon + "To ハルト：ないしょの話", yuki.Get(other => other.ChatLines.Single()));
        // Store is read inside Get so that it is Yuki's store and not Haruto's.
        Assert.True(yuki.Get(_ => Store.ChatNormalList[^1].creatTime > 0));
        // Two badges show 1: one for the guild's unread line, one for the private line.
        Assert.Equal(2, Window.tabs.Owner.GetAllInTree<Text>().Count(badge => badge.Value == "1"));

        game.Tap("btnSociety");
        Assert.Equal(["ユウキ：集合！"], game.ChatLines);
        Assert.Contains("今夜は21時からです。", Window.textSystem.Value);
        game.Tap("btnPrivate");
        game.Tap("ImageLable/Stamp");
        // Three taps on stamps send one line. Yuki's line and stamp03 make the two lines counted
        // below, so neither the tap on Stamp#2 nor a single tap on Stamp#3 sends anything.
        game.Tap("Stamp#2");
        game.Tap("StampArea/Stamp#3");
        game.Tap("StampArea/Stamp#3");
        yuki.Do(other => other.WaitUntil(() => other.ChatLines[^1] == "{ReBtn_chat}  ハルト：{stamp03}"));
        Assert.Equal(2, game.ChatLines.Count);
        // Haruto has spoken twice, once to the room and once privately with a stamp, and both
        // count.
        Assert.Equal(2, game.Server.Read(haruto, player => Merits.Total(player, Merit.Chatted)));
        // What players say in private must not end up in the server's log.
        Assert.DoesNotContain(game.Host.Log, entry => entry.Text.Contains("ないしょ"));

        // Being removed from the guild while its tab is open must lead back to the common tab,
        // since the guild tab is closed to those without a guild.
        game.Tap("btnSociety");
        game.Server.Do(() => game.Server.Get<Guilds>().Remove(game.Server.Get<Guilds>().GuildOf(haruto)!, haruto));
        game.WaitUntil(() => Window.CurChannelType == ChannelType.ALL);
    });

    /// <summary>
    /// The prepared account has neither guild nor friends, so both tabs refuse and the window stays
    /// on the common one.
    /// </summary>
    [Fact]
    public void ClosedTabsSayWhyAndRoomsAreChosenFromAList() => InChat(game =>
    {
        game.Tap("btnSociety");
        game.Answer("meiyoujiarugonghui");
        game.Tap("btnPrivate");
        game.WaitForText("フレンドがいません。");
        game.Tap("MessageBox/enterBtn");
        Assert.Equal((ChannelType.ALL, 1), (Window.CurChannelType, Window.tabs.Current));

        // The unsent text must outlast both the change of room and the refused change.
        game.Type("chatInputText", "まだ送らない");
        game.ChooseRoom(3);
        game.WaitForText("3チャンネル");
        // Room 200 does not exist. The refusal must leave room 3 on display.
        Window.changeRoom(200);
        game.Answer("fangjianbucunzai");
        Assert.Equal(("3チャンネル", "まだ送らない"), (Window.textChannelShow.Value, Window.chatInputText.Text));
        game.HearInRoom("ミケ", "おかえり");
        // Reopening the chat keeps the old lines and enters room 3 again, not room 1, hence the
        // second notice of room 3.
        game.PressBack();
        game.OpenChat();
        Assert.Equal(
            ["1チャンネルに入りました。", "3チャンネルに入りました。", "ミケ：おかえり", "3チャンネルに入りました。"],
            game.ChatLines);

        game.Tap("btnSystem");
        Assert.False(game.CanTap("chatInputText"));
    });

    [Fact]
    public void TheListKeepsFiftyOneLinesWrapsThemAndFollowsTheirHeight() => InChat(game =>
    {
        var list = Window.chatDisplay;
        for (var line = 1; line <= 60; line++) game.HearInRoom("ミケ", $"{line}");
        game.HearInRoom("ミケ", new string('あ', 70) + "#lau");
        // The list needs a moment to lay itself out. A scroll value of 0 then means that it stands
        // at its bottom, on the newest line.
        game.Wait(0.2);
        Assert.Equal((51, "ミケ：11", 0), (game.ChatLines.Count, game.ChatLines[0], MathF.Round(list.Scroll.Value.Y, 2)));
        var rows = list.lableList[^1].Rows.ToList();
        // All 70 letters must be found again across the three rows, so wrapping loses and doubles
        // none.
        Assert.Equal((3, 70), (rows.Count, string.Concat(rows).Count(letter => letter == 'あ')));
        Assert.All(rows, row => Assert.StartsWith(ImageLable.EMPTY_SPACE, row));

        // A tab with little text must shrink the area again, or the player could scroll through
        // emptiness.
        game.Tap("btnSystem");
        game.Wait(0.2);
        Assert.True(list.itemsArea.Height < 20);
    });

    /// <summary>
    /// The lengths 16 to 29 move the marks across the end of a row, so that for some length a plain
    /// break would fall just before them. Those 14 lines and the one made only of marks are the 15
    /// taken from the list.
    /// </summary>
    [Fact]
    public void NoRowBeginsWithAnExclamationMark() => InChat(game =>
    {
        for (var length = 16; length < 30; length++) game.HearInRoom("ミケ", new string('あ', length) + "！！");
        game.HearInRoom("ミケ", new string('！', 70));
        game.Wait(0.2);
        var lines = Window.chatDisplay.lableList.TakeLast(15).Select(line => line.Rows.ToList()).ToList();
        // At least one line must really have wrapped, or the next check would prove nothing.
        Assert.Contains(lines, rows => rows.Count == 2);
        // The last line is left out because it consists of marks only and cannot keep the rule. It
        // just has to end, in three rows.
        Assert.All(lines.SkipLast(1).SelectMany(rows => rows), row => Assert.DoesNotMatch("^ *！", row));
        Assert.Equal(3, lines[^1].Count);
    });

    /// <summary>
    /// Were the name split at its semicolon, K and ミケ would fall silent too. The line heard during
    /// the block does not return after the unblocking; only the later one appears.
    /// </summary>
    [Fact]
    public void BlockingANameWithASemicolonBlocksNobodyElse() => InChat(game =>
    {
        ChatManager.addSheldName("K;ミケ");
        Array.ForEach(["K", "K;ミケ", "ミケ"], name => game.HearInRoom(name, "やあ"));
        ChatManager.removeSheldName("K;ミケ");
        game.HearInRoom("K;ミケ", "また");
        Assert.Equal(["K：やあ", "ミケ：やあ", "K;ミケ：また"], game.ChatLines[1..]);
    });

    [Fact]
    public void AnOfficialAccountKeepsItsInputOnTheOfficialTab() => InChat(game =>
    {
        game.Wait(1);
        DataManage.Player.type = 3;
        game.Tap("btnSystem");
        game.SayInChat("本日は晴天なり");

        // Only the client was told that the account is official; the server refuses the line.
        game.Answer(Protocol.ApiInfoCode.NotAllowed);
        // The request shows which path the line took, and the empty list below shows that a
        // refused line is not displayed as if it had been said.
        Assert.Contains(game.Line.Requests, request => request.Path == Protocol.ApiPaths.CHAT_SEND_OFFOICIAL_MESSAGE);
        Assert.Empty(Store.ChatOfficialList);
    });

    /// <summary>
    /// The name is itself a markup tag, so each place that shows it must treat it as plain text.
    /// </summary>
    [Fact]
    public void ANameLeadsToAProfileWhereItsOwnerIsAskedBlockedAndUnblocked() => InChat(game =>
    {
        game.HearInRoom("<size=90>", "はじめまして");
        game.Tap("=<size=90>");
        var profile = game.WaitFor<ChatCheckPlayerInfo>();
        // A stranger can be neither answered nor invited.
        Assert.Equal((false, false), (profile.btnReply.Interactable, profile.inviterBtn.Owner.IsActive));
        game.Tap("btnFriendRequest");
        game.Answer("shifoushenqinghaoyou");
        game.Answer("yaoqinghaoyouwanle");
        Assert.False(profile.btnFriendRequest.Interactable);
        // The acceptance happens on the server, and the profile that is already open must enable
        // its reply button by itself.
        game.Server.Do(() => game.Server.Get<FriendApplications>().Accept(profile.info.playerID, game.Account.PlayerId));
        game.WaitUntil(() => profile.btnReply.Interactable);

        game.Tap("btnBlock");
        // The box receives the name with a zero-width space after the bracket, which keeps it from
        // being read as a tag.
        game.WaitForText("<\u200Bsize=90>");
        game.Tap("MessageBox/enterBtn");
        game.Answer("yijingbeipingbichongqishizidongjiechu");
        game.HearInRoom("<size=90>", "聞こえない");
        // The same button now lifts the block.
        game.Tap("btnBlock");
        game.HearInRoom("<size=90>", "聞こえる");
        Assert.Equal(["<size=90>：はじめまして", "<size=90>：聞こえる"], game.ChatLines[1..]);
    });

    /// <summary>
    /// A friend is needed first, as the private tab does not open without one. The notice of
    /// entering belongs to the common tab, and the half second gives a stray one time to show up.
    /// </summary>
    [Fact]
    public void JoiningTheRoomAgainSaysNothingAmongPrivateLines() => InChat(game =>
    {
        game.BefriendBystander("ミケ");
        game.WaitUntil(() => DataManage.GetInstance().friendList.Count == 1);
        game.Tap("btnPrivate");
        Window.joinChatRoom();
        game.WaitUntil(() => Store.roomID > 0);
        game.Wait(0.5);
        Assert.Empty(game.ChatLines);
    });

    [Fact]
    public void AFriendsProfileOpensTheChatOnThemAndInTheLobbyInvites() => Journey.Play(game =>
    {
        // The friendship is made on the server before the client starts, so the friend is known
        // from the first moment.
        game.Install(game.Server.Prepare(Prepared.MidGame));
        game.BefriendBystander("ミケ");
        game.StartAsReturningPlayer();
        var mike = ChatPlayerInfo.Of(FriendManager.Instance.getFriendByName("ミケ")!);
        ChatCheckPlayerInfo.OpenFor(mike);
        game.Tap("btnReply");
        game.WaitForControl("btnShowFriendList");
        Assert.Equal(("@ミケ", null), (Window.strTextFriendName, game.Find<ChatCheckPlayerInfo>()));

        // The friend's card and PVPUIManager both get the waiting status before the profile opens.
        // Inviting then closes the chat.
        mike.Card = mike.Card with { Status = PlayerStatus.ONLINE_PVP_WAITING };
        PVPUIManager.GetInstance().ChangePlayerStatus(mike.status);
        ChatCheckPlayerInfo.OpenFor(mike);
        game.Tap("inviterBtn");
        game.WaitUntil(() => !ChatManager.isChatPanelOpened);
    });

    /// <summary>
    /// The star and name in the announcement form a piece of their own, which can be tapped. Going
    /// back from the popup must leave the chat open beneath it.
    /// </summary>
    [Fact]
    public void AnAnnouncedUnitIsALinkToItsPopup() => InChat(game =>
    {
        var unit = DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId)!;
        ChatManager.sendSystemMessage(unit.mUnitId, -1, "");
        game.Tap("=★5" + unit.name);
        Assert.Equal($"ハルトさんが【★5{unit.name}】を獲得しました!", game.ChatLines[^1]);
        Assert.Equal(unit.mUnitId, game.WaitFor<UnitAttributeMiniUI>().data!.mUnitId);
        game.Wait(0.5);
        game.PressBack();
        game.WaitForControl("sendBtn");
    });

    [Fact]
    public void ALinkLabelTellsOfItsClickAndATappedPhraseGoesToTheInput() => InChat(game =>
    {
        var label = new SceneObject("label", Window.Owner).Add<HyperlinkText>();
        label.Owner.Find("linkText")!.Transform.Height = 30;
        label.text = "ミケ";
        object? clicked = null;
        Window.Listen(EngineEventType.CHAT_CLICK_HYPERLINK_TEXT, e => clicked = e.eventParams);
        // The label draws its text in brackets, but the event carries it without them.
        game.Tap("=[ミケ]");
        Assert.Equal("ミケ", clicked);
        Assert.InRange(label.Get<Text>()!.PreferredWidth, label.width - 8, label.width + 8);

        label.Owner.Destroy();
        var field = new SceneObject("phrase", Window.Owner).Add<TouchArea>().Owner.Add<MyInputTextField>();
        field.Transform.Size = new Vector2(200, 40);
        field.Text = "よろしく";
        // A short tap copies the phrase into the chat's input and leaves the field unfocused. A
        // long press focuses the field for editing.
        game.Tap("phrase");
        Assert.Equal(("よろしく", false), (Window.chatInputText.Text, field.IsFocused));
        game.Hold("phrase", seconds: 1.2);
        Assert.Equal(("よろしく", true), (Window.chatInputText.Text, field.IsFocused));
    });

    [Fact]
    public void OnePersonAloneFindsACityThatTalksAndAnswers() => Journey.Play(game =>
    {
        game.Server.OpenTown(Townspeople.Lively);
        game.StartAs(Prepared.MidGame);
        game.OpenChat();
        game.SayInChat("合体技の出し方は？");
        // Either of two answers will do, as both deal with the question.
        game.WaitUntil(() => game.ChatLines.Exists(line => line.Contains("合体ゲージ") || line.Contains("三色セッション")));

        Assert.Contains("ヨルナミ放送局が、マイクの前に着きました。", game.ChatLines);
        game.WaitUntil(() => Store.ChatNormalList.Count(line => line.targetMsgType == TargetMessageType.ALL) > 3);
    });

    [Fact]
    public void MethodsThatNoControlCallsWorkToo() => InChat(game =>
    {
        var stranger = game.Bystander("K");
        game.BefriendBystander("ミケ");
        // Neither null nor the player's own card may open a profile.
        ChatControl.showCheckPlyerInfo(null);
        ChatControl.showCheckPlyerInfo(new(new PlayerCard { Id = game.Account.PlayerId }));
        Assert.Null(game.Find<ChatCheckPlayerInfo>());
        ChatControl.showCheckPlyerInfo(new(new PlayerCard { Id = stranger, Name = "K" }));
        game.WaitFor<ChatCheckPlayerInfo>().Close();

        Window.onBtnSystemClick();
        Store.SystemNotification.Add("電波塔は点検中です。");
        Window.updateTextSystem();
        Assert.Contains("点検中", Window.textSystem.Value);
        // The callback carries no line itself; the window shows what was added to the official
        // list.
        Store.ChatOfficialList.Add(new() { targetMsgType = TargetMessageType.OFFICIAL_ARTIST, playerName = "局", content = "やあ" });
        Window.sendOfficalCallBack();
        Assert.Equal("局：やあ", game.ChatLines[^1]);
        Window.onBtnSocietyClick();
        game.Answer("meiyoujiarugonghui");

        Window.requestFriendList();
        Window.Send_ApplyFriend(stranger);
        game.Answer("yaoqinghaoyouwanle");
        Window.changeToPrivate();
        game.WaitForControl("btnShowFriendList");
        Window.hidePrivateChat();
        Assert.False(game.CanTap("btnShowFriendList"));

        Store.curChatInfo = new() { targetMsgType = TargetMessageType.WARNING, content = "注意" };
        Window.oneMsgAdded();
        Assert.Equal(["注意"], game.ChatLines);

        // With the window gone, the small chat takes the waiting line and sets curChatInfo to
        // null, so the line is not taken twice.
        Window.OnDistory();
        var ticker = game.Find<MyPage>()!.miniChat;
        Store.curChatInfo = new() { targetMsgType = TargetMessageType.ALL, playerName = "K", content = "やあ" };
        ticker.checkIsNewMsgAdded();
        Assert.Equal(("K：やあ", null), (ticker.lable!.Rows.Single(), Store.curChatInfo));
        // ChatChangeRoom has no parameter and goes to the room in the store, so roomID must be set
        // first.
        Store.roomID = 5;
        ticker.ChatChangeRoom();
        game.WaitUntil(() => game.Server.Get<ChatRooms>().RoomOf(game.Account.PlayerId) == 5);
    });

    private static void InChat(Action<Journey> story) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenChat();
        story(game);
    });
}
