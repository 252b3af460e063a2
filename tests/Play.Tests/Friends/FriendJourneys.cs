/*
 * Plays the friends' screen from a first search to likes, removals, requests, invitations and
 * guild emblems. Each test hands its script to Journey.Play, sets up players and friendships, taps
 * controls by name or text, and checks the screen's objects, FriendManager or the server's state.
 * StartInTown opens the town before the player starts, and RemoveFirst ends one friendship and
 * waits until it has gone. Where a second player is needed, game.Join starts one and Do runs steps
 * on that player's side, so statics used inside Do belong to the second player.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The friends' screen: finding, liking and removing friends, and the requests in between.</summary>
public sealed class FriendJourneys
{
    /// <summary>
    /// Asks for the instance at each use, so no test keeps one from an earlier journey.
    /// </summary>
    private static FriendManager Friends => FriendManager.Instance;

    [Fact]
    public void APersonAloneFindsAFriendLikesHerAndIsLikedBack() => Journey.Play(game =>
    {
        StartInTown(game);
        var screen = game.OpenFriends();
        // Invitations have not been switched on here, so their tab takes no tap.
        Assert.False(game.CanTap("tabBtn04"));
        game.Tap("imgEmpty/way");
        // Three characters go in and two stay: the field drops the sun sign.
        game.Type("textInput", "ミケ☀");
        Assert.Equal("ミケ", screen.viewFriendAdd.textInput.Text);
        game.Type("textInput", "");
        game.ApplyAsFriend("ミケ");
        Assert.False(Assert.Single(screen.viewFriendAdd.searchedArea.Items).btnApply.Interactable);

        // No step here accepts the request. The wait leaves that to the neighbour, after which the
        // list has an item_0 to praise; the second wait of 40 does the same for the like she
        // returns.
        game.Wait(40);
        game.Tap("tabBtn01");
        game.Tap("item_0/btnPraise");
        game.WaitUntil(() => !screen.viewFriendList.btnPraiseAll.Interactable);
        Assert.Equal("<color='0xffffff'>1</color>/50", screen.textFriendNum.Value);
        Assert.Equal((1, true), (Friends.newFriendCont, screen.viewFriendList.itemsList[0].liked.IsActive));

        game.Wait(40);
        game.Tap("tabBtn03");
        Assert.Equal(0, Friends.newFriendCont);
        // The like in return is looked for on the server, as exactly one mail of kind Present,
        // whatever other mails the box holds.
        var mails = game.Server.Read(game.Account.PlayerId, player => player.State<MailBox>().Mails);
        Assert.Single(mails, mail => mail.Kind == MailKind.Present);
    });

    [Fact]
    public void TwoPlayersBecomeFriendsAndOneEndsItForBoth() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // The name is itself a markup tag. The message box must not contain it raw, while the
        // label in the list may hold it unchanged because its Markup is off.
        var other = game.Join(Prepared.MidGame, "<size=99>");
        var screen = game.OpenFriends(tab: 2);
        game.ApplyAsFriend("<size");
        game.Tap("tabBtn03");
        game.Tap("btnCancelApply");
        game.WaitForBox("yaoquxiaoshenqinghaoyouma");
        Assert.DoesNotContain("<size=99>", MessageBoxManage.GetInstance().showData!.msg);

        // The other player accepts while this one is still being asked.
        other.Do(his =>
        {
            his.OpenFriends(tab: 3);
            his.Tap("btnAgree");
            his.Answer("shifoutongyihaoyoushenqing");
            his.Answer("jieshoulehaoyoushenqing");
        });
        // This confirmation comes too late, since the other player has accepted in the meantime.
        // The answer is therefore chaozuowuxiao, and the list of own applications empties because
        // the request has become a friendship.
        game.Answer("yaoquxiaoshenqinghaoyouma");
        game.Answer("chaozuowuxiao");
        game.WaitUntil(() => screen.viewFriendApplyState.myApplyItemsList.Count == 0);

        game.Tap("tabBtn01");
        game.Wait(1);
        var window = Assert.Single(screen.viewFriendList.itemsList);
        var nameLabel = window.plate.playerName!;
        Assert.Equal(("<size=99>", false, true), (nameLabel.Value, nameLabel.Style.Markup, window.lit.IsActive));
        game.Tap("btnRemoveSwitch");
        RemoveFirst(game);
        Assert.True(screen.viewFriendList.imgEmpty.IsActive);
        // One side alone removed the friend. The other player's list must fall to zero too, with
        // no removal made there.
        other.Do(his => his.Tap("tabBtn01"));
        other.Do(his => his.WaitUntil(() => FriendManager.Instance.friendInfoList_myFriend.Count == 0));
    });

    // Stored are the day, how many friends were removed on it, and the month.
    [Theory]
    [InlineData("1,4", 202604, 1)]
    [InlineData("31,9", 202603, 5)]
    [InlineData("1,5", 202603, 5)]
    [InlineData("1,x", 202604, 5)]
    public void FiveFriendsADayCanBeRemoved(string stored, int month, int left) => Journey.Play(game =>
    {
        // The game's day is the 1st of 202604. "1,4" with that month counts for today, so 5 - 4 =
        // 1 removal is left. "31,9" is from another day, and "1,5" with 202603 has the same day
        // number but another month, so both begin again with 5. In "1,x" the count cannot be read,
        // which also gives 5.
        StartInTown(game, Neighbours.BefriendFifty);
        Preferences.SetText(game.Account.PlayerId + "FriendRemoveCount", stored);
        Preferences.SetInt(game.Account.PlayerId + "FriendRemoveMonth", month);
        var list = game.OpenFriends().viewFriendList;
        game.Tap("btnRemoveSwitch");
        Assert.False(list.btnPraiseAll.Interactable);

        for (var removal = 0; removal < left; removal++) RemoveFirst(game);
        // With the allowance used up, the tap brings a refusal in place of the question. The
        // stored text ends as "1,5" in all four cases, by 4 + 1 or 0 + 5, and 49 or 45 rows
        // remain.
        game.Tap("btnRemove");
        game.Answer("bunengsanhaoyoule");
        Assert.Equal(
            ("1,5", 50 - left), (Preferences.GetText(game.Account.PlayerId + "FriendRemoveCount"), list.Rows.Entries.Count));
    });

    [Fact]
    public void TheListFollowsTheLastLoginsAndStaysWhereItWasScrolledTo() => Journey.Play(game =>
    {
        StartInTown(game, Neighbours.BefriendFifty);
        var list = game.OpenFriends().viewFriendList;
        list.itemCont.ScrollTo(Axis.Vertical, 0.4f);
        game.Wait(1);
        var place = list.itemCont.Content!.AnchoredPosition;
        // The login changes on the server while the list is already open. After the likes below,
        // ミケ must stand first, and the new order must not move the content from the place noted
        // above.
        game.Arrange(draft => Neighbours.Named(draft, "ミケ").LastLogin = draft.Now);

        game.Tap("btnPraiseAll");
        game.WaitUntil(() => !list.btnPraiseAll.Interactable);
        Assert.Equal(["ミケ", "きょうから", "まめでんきゅう"], list.Rows.Entries.Take(3).Select(entry => entry.Friend.friendName));
        Assert.All(list.itemsList, item => Assert.False(item.btnPraise.Interactable));
        Assert.Equal(place, list.itemCont.Content.AnchoredPosition);

        game.Wait(2);
        // The like buttons have just been found disabled, so the handler is called directly
        // instead of through a tap.
        list.onBtnPraiseClick(list.itemsList[0]);
        game.WaitForText("1時間前");
    });

    [Fact]
    public void AfterAllFriendsAreLikedTheGreyButtonSaysWhenTheyCanBeLikedAgain() => Journey.Play(game =>
    {
        StartInTown(game, draft => Neighbours.Befriend(draft, "ミケ"));
        var list = game.OpenFriends().viewFriendList;
        game.Tap("btnPraiseAll");
        game.WaitUntil(() => !list.btnPraiseAll.Interactable);
        game.Tap("btnRemoveSwitch");
        // The button is disabled, so the tap goes to its place on the screen and not to its name.
        // It must still be answered with a toast, even with the removal switch on.
        game.TapAt(list.btnPraiseAll.Transform.ScreenRect.Centre);
        Assert.Equal(LanguageManager.Get("friend1"), Toast.Current?.words.Value);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALikeAndAFriendsLeavingShowAtOnce(bool isInGuild) => Journey.Play(game =>
    {
        game.StartInGuild();
        // Her draft puts her into the raid guild and makes her a friend before she starts, so she
        // can be found both among the guild's members and in the friends' list.
        var yuki = game.Join(Prepared.MidGame, "ユウキ", draft =>
        {
            draft.JoinRaidGuild();
            draft.Get<Friendships>().Befriend(draft.Player.Id, game.Account.PlayerId);
        });
        var before = DataManage.GetInstance().mailNum;
        yuki.Do(other =>
        {
            other.OpenFriends();
            other.Tap("btnPraise");
        });
        // The part after the equals sign is the text the control must show. With 2 mails before,
        // it has to read 3, and it must get there without a step by this player.
        game.WaitForControl($"PresentBtn/={before + 1}");

        if (isInGuild) game.OpenGuild(tab: 2);
        else game.OpenFriends();
        Assert.True(IsSeen());
        // Ends the second player's connections. This player only waits, so the light has to go out
        // by itself.
        yuki.Do(_ => ConnectService.CloseAll());
        game.WaitUntil(() => !IsSeen());

        // Looks the row up again on each call, so the wait also works if the row has been replaced
        // meanwhile.
        bool IsSeen() => isInGuild
            ? game.All<GuildMasterShowMemberItem>().Single(mate => mate.member.Card.Name == "ユウキ").lit.IsActive
            : game.Find<FriendListItemControl>()!.lit.IsActive;
    });

    [Fact]
    public void RowsKeepTheirPlaceAndNewOnesJoinAtTheEnd() => Journey.Play(game =>
    {
        StartInTown(game, draft => Neighbours.BeAskedBy(draft, "ミケ", "ソラ"));
        var rows = game.OpenFriends(tab: 3).viewFriendApplyState.receivedApplyArea;
        var kept = rows.Items[1];
        // Assigning the list is enough to update the rows; no wait follows. ミケ is missing from it,
        // so her row goes. ソラ keeps her row object and moves up to index 0, and the unknown id 7
        // joins behind her although it comes first in the new list. The card given for ソラ has no
        // name, yet her row must go on showing it.
        Friends.friendInfoList_ReceivedApply =
            [new() { Card = new() { Id = 7, Name = "A", Gender = 1 } }, new() { Card = new() { Id = kept.friendInfo.playerID } }];

        Assert.Equal(["ソラ", "A"], rows.Items.Select(item => item.plate.playerName!.Value));
        Assert.Same(kept, rows.Items[0]);
    });

    [Fact]
    public void AReplyThatComesAfterTheScreenHasGoneShowsNothing() => Journey.Play(game =>
    {
        StartInTown(game, draft => Neighbours.BeAskedBy(draft, "ミケ"));
        var screen = game.OpenFriends(tab: 3);
        // Holds back the reply to the agreement, so that it arrives after screen.Close() below.
        // The short wait before closing lets the request go out first.
        game.Line.Mishaps[ApiPaths.FRIEND_AGREE_APPLY] = Mishap.Late;
        game.Tap("btnAgree");
        game.Answer("shifoutongyihaoyoushenqing");
        game.Wait(0.5);
        screen.Close();

        // The late reply must still make ミケ a friend in the manager, but must not open a box.
        game.WaitUntil(() => Friends.getFriendByName("ミケ") is not null);
        game.Wait(1);
        Assert.Null(MessageBoxManage.GetInstance().showData);
        // Cleared so that the check below sees nothing but what Send_PraiseAll sends, which must
        // be no request at all once the screen is closed.
        game.Line.Requests.Clear();
        Friends.Send_PraiseAll();
        game.Wait(1);
        Assert.Empty(game.Line.Requests);
    });

    [Fact]
    public void TheSmallBoxAcceptsAndAppliesAndKnowsAFullList() => Journey.Play(game =>
    {
        StartInTown(game, draft =>
        {
            Neighbours.BeAskedBy(draft, "ミケ", "ソラ");
            Neighbours.HaveAsked(draft, "K");
        });
        var screen = game.OpenFriends(tab: 3);
        var page = screen.viewFriendApplyState;
        FriendApplyControl.onBtnCheckClick(page.receivedApplyArea.Items[0]);
        var first = Friends.msgBoxFriendInfo!;
        // This person has already asked, so the box offers no button to apply to her.
        Assert.False(first.btnApply.Owner.IsActive);
        FriendApplyControl.onBtnAgreeClick(page.receivedApplyArea.Items[0]);
        game.Wait(1);
        // The variable still holds its reference, so only a destroyed object, which compares equal
        // to null, can satisfy this. Assert.Null would look at the reference and fail.
        Assert.True(first == null);
        // The first acceptance is cancelled and must leave the request open, so that the same
        // button can be tapped again and confirmed.
        foreach (var tap in (string[])["=承認する", "cancelBtn", "=承認する", "enterBtn"]) game.Tap(tap);
        game.Answer("jieshoulehaoyoushenqing");
        Assert.Null(Friends.msgBoxFriendInfo);

        // ミケ left this list when she was accepted, so index 0 is now ソラ. K is the one application
        // of the player's own.
        FriendApplyControl.onReceivedApplyItemRemoveClick(page.receivedApplyArea.Items[0]);
        Array.ForEach(["yaojianghaoyoujiechuma", "haoyoushenqingyijujue"], key => game.Answer(key));
        FriendApplyControl.onMyApplyItemRemoveClick(page.myApplyArea.Items[0]);
        Array.ForEach(["yaojianghaoyoujiechuma", "haoyoushenqingyiquxiao"], key => game.Answer(key));
        Assert.Empty(page.receivedApplyArea.Items.Concat(page.myApplyArea.Items));

        game.Tap("tabBtn02");
        game.Wait(1);
        // The two counts stand on either side of the edge: 51 brings the warning and hides the
        // button, 50 does the reverse. The case that is not full has to come last, because the
        // steps after the loop apply through the box it leaves open.
        foreach (var (friends, isFull) in new[] { (51, true), (50, false) })
        {
            Friends.friendInfoList_myFriend = [.. Enumerable.Repeat(new FriendInfo(), friends)];
            FriendAddViewControl.onBtnCheckClick(screen.viewFriendAdd.recommendArea.Items[0]);
            var box = Friends.msgBoxFriendInfo!;
            Assert.Equal((isFull, !isFull), (box.textFullWarning.IsActive, box.btnApply.Owner.IsActive));
        }

        game.Wait(1);
        foreach (var tap in (string[])["=フレンド申請", "enterBtn"]) game.Tap(tap);
        game.Answer("yaoqinghaoyouwanle");
    });

    [Fact]
    public void EachTabCanBeChosenFromCode() => Journey.Play(game =>
    {
        game.SwitchInvitationsOn();
        game.StartAs(Prepared.MidGame);
        var screen = game.OpenFriends();
        (Action, FriendPage)[] tabs =
        [
            (screen.OnBtnFriendInviteClick, screen.viewFriendInvite),
            (screen.OnBtnFriendApplyStateClick, screen.viewFriendApplyState),
            (screen.OnBtnFriendListClick, screen.viewFriendList),
        ];
        // The screen opens on the list, so the list is chosen last, when another page has taken
        // its place. Assert.Single also fails if the former page is still found beside the chosen
        // one.
        foreach (var (choose, page) in tabs)
        {
            choose();
            Assert.Same(page, Assert.Single(game.All<FriendPage>()));
        }
    });

    [Fact]
    public void TheInvitationsStandBehindTheirSwitch() => Journey.Play(game =>
    {
        game.SwitchInvitationsOn();
        game.StartAs(Prepared.MidGame);
        var page = game.OpenFriends().viewFriendInvite;
        // Set before the tab is opened. The value 3 must mark the first two of the four active
        // slots, so it is not simply the number of cleared slots.
        DataManage.Player.invitationRewardRecived = 3;
        game.Tap("tabBtn04");
        Assert.Equal(
            [true, true, false, false], page.slots.Where(slot => slot.Owner.IsActive).Select(slot => slot.imageClear.IsActive));

        game.Tap("btnCode");
        game.WaitForText("コピーしました。");
        game.Tap("enterBtn");
        Assert.Equal($"{game.Account.PlayerId}", Device.Clipboard);
        game.Tap("btnLine");
        Assert.Single(game.Host.Log, entry => entry.Text.StartsWith("Open http"));
        game.Tap("btnTwitter");
        game.WaitFor<SnsLoginSheet>();
    });

    [Fact]
    public void AQuestBeginsThoughTheFriendHasChangedTheirMainUnitMeanwhile() => Journey.Play(game =>
    {
        StartInTown(game, draft => Neighbours.Befriend(draft, "ミケ"));
        game.GoToStandby("5-3");
        foreach (var tap in (string[])["place3", "friendBtn", "=ミケ", "goBtn"]) game.Tap(tap);
        // The friend was chosen for the quest before this change, so the main unit the player
        // picked is out of date when the battle is requested. The start must go through all the
        // same.
        game.Arrange(draft => Neighbours.Named(draft, "ミケ").MainUnitId++);
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        game.FightToResult();
    });

    [Fact]
    public void AWindowLeadsToTheProfileAndTheMiniChatFollowsTheTabs() => Journey.Play(game =>
    {
        StartInTown(game, draft => Neighbours.Befriend(draft, "ミケ"));
        var screen = game.OpenFriends();
        Assert.Same(screen.listChat, game.WaitFor<MiniChat>().Owner.Parent);
        game.Tap("item_0/window");
        var card = game.WaitFor<ChatCheckPlayerInfo>().card;
        game.Wait(1);
        Assert.Equal(("猫の集会", true), (card.societyName.Value, card.team.IsActive));
        game.PressBack();

        game.Tap("tabBtn02");
        Assert.Same(screen.chat, game.WaitFor<MiniChat>().Owner.Parent);
        // One mini chat is already there. If each of these two calls added another, there would be
        // at least three, so a count of two shows that repeated calls do not pile them up.
        screen.initMiniChat();
        screen.initMiniChat();
        Assert.Equal(2, game.All<MiniChat>().Count());

        // Closed and opened again at once, it is the same object, and begins with the list again.
        game.PressBack();
        Assert.Same(screen, game.OpenFriends());
        Assert.True(screen.viewFriendList.Owner.IsActive);
    });

    [Theory]
    [InlineData("ミケ", "猫の集会")]
    [InlineData("洗濯日和", null)]
    public void AnEmblemOpensItsGuild(string friend, string? guild) => Journey.Play(game =>
    {
        StartInTown(game, draft => Neighbours.Befriend(draft, friend));
        game.OpenFriends();
        // Cleared so that only the emblem's tap counts. A friend without a guild must cause no
        // request.
        game.Line.Requests.Clear();
        game.Tap("btnGuild");
        game.Wait(1);

        if (guild is null) Assert.Empty(game.Line.Requests);
        else Assert.True(game.Find<GuildItemDetailDlg>() != null && game.Shows(guild));
    });

    [Fact]
    public void AFriendsGuildShowsAnEarlierApplicationAlsoBeforeTheGuildScreenWasOpened() => Journey.Play(game =>
    {
        StartInTown(game, draft =>
        {
            // The application exists from the draft on. The guild's window is opened straight from
            // the friends' list, so it must offer to cancel the application without the guild
            // screen having been visited.
            Neighbours.Befriend(draft, "ミケ");
            Clubs.ApplyTo(draft, "猫の集会");
        });
        game.OpenFriends();
        game.Tap("btnGuild");
        game.WaitForControl("cancleApplyBtn");
    });

    /// <summary>
    /// Opens the town first, then starts a mid-game player. Whatever arrange does to the draft,
    /// such as adding friends, is in place when the player begins; it can be left out.
    /// </summary>
    private static void StartInTown(Journey game, Action<Draft>? arrange = null)
    {
        game.Server.OpenTown();
        game.StartAs(Prepared.MidGame, arrange);
    }

    /// <summary>
    /// Needs the removal switch to be on. The count is read before the tap, and the method returns
    /// when the list is exactly one shorter, so calls in a row each start from a settled list.
    /// </summary>
    private static void RemoveFirst(Journey game)
    {
        var count = Friends.friendInfoList_myFriend.Count;
        game.Tap("btnRemove");
        game.Answer("yaojianghaoyoujiechuma");
        game.WaitUntil(() => Friends.friendInfoList_myFriend.Count == count - 1);
    }
}
