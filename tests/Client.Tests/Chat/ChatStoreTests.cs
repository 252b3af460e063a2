/*
 * Tests how chat lines are stored, ordered, blocked and announced, and how addressees and profiles
 * are read. A test usually prepares the shared store or the player, sends a request, feeds in a
 * reply as JSON and then looks at the store or at the requests that went out. The store belongs to
 * a singleton, so lines pile up in the order of the calls, and the set-up has to come before the
 * reply it should affect.
 */
namespace Yorunami.Client.Tests;

public sealed class ChatStoreTests : NetTest
{
    /// <summary>
    /// Newest first, as the ids show. It holds a line from a name that gets blocked, two equal
    /// lines by player 1, and a line that one test has already received live.
    /// </summary>
    private const string History = """
        {"chatPrivateMessages":{"resultList":[
            {"target":4,"senderName":"A","content":"new","id":9},
            {"target":4,"senderName":"Spam","content":"buy","id":8},
            {"target":4,"senderName":"A","content":"middle","id":7},
            {"target":4,"senderId":1,"senderName":"Me","content":"hi","id":6,"isRead":1},
            {"target":4,"senderId":1,"senderName":"Me","content":"hi","id":5,"isRead":1},
            {"target":4,"senderName":"A","content":"old","id":4,"isRead":1}]}}
        """;

    private static ChatData Store => DataManage.GetInstance().chatData;

    private static IEnumerable<string> Contents => Store.ChatNormalList.Select(line => line.content);

    [Fact]
    public void TheHistoryGoesBeforeWhatHasComeAndBeenSaidSinceAndBlockedLinesAreNeverUnread()
    {
        ChatManager.addSheldName("Spam");
        DataManage.Player.playerId = 1;
        Store.addChatInfo(new()
        {
            targetMsgType = ChatType.TargetMessageType.PRIVATE, senderID = 1, content = "hi", isRead = true,
        });
        Chat.Push("""{"type":4,"target":4,"senderName":"A","content":"new","id":9}""");
        Store.privateMsgNum = 0;
        New<ChatRequestPrivateListApi>().Request();
        ServerReplies(History);

        // Spam's line is dropped, id 9 is already there, and one of the two "hi" lines is matched
        // with the one said locally. That leaves old, hi and middle to go before the live hi and
        // new.
        Assert.Equal(["old", "hi", "middle", "hi", "new"], Contents);
        // Only "middle" and "new" count as unread. Marking them returns 9, the highest id, and
        // then 0 because nothing is left to mark.
        Assert.Equal((2, true), (Store.privateMsgNum, Store.isRequestPrivateList));
        Assert.Equal((9, 0), (Store.MarkPrivateLinesRead(), Store.MarkPrivateLinesRead()));
    }

    [Fact]
    public void TheHistoryPushesNoLiveLineOutOfAFullList()
    {
        // Fills all places but one. The newest history line takes the free place at the front, and
        // the older ones are left out rather than pushing "299" off the end.
        for (var line = 1; line < ChatData.MAX_CHAT_COUNT; line++) Store.addNormalItem(new() { content = $"{line}" });
        New<ChatRequestPrivateListApi>().Request();
        ServerReplies(History);

        Assert.Equal((300, "new", "299"), (Contents.Count(), Contents.First(), Contents.Last()));
    }

    [Fact]
    public void ANoticeReplyReplacesTheNoticesAndOfficialLinesButNotTheLogins()
    {
        var login = new ChatItemInfo();
        login.setInfoByStr("""{"content":"came","receiveNameList":["A"]}""");
        Store.addChatInfo(login);
        // The reply comes twice, because lines that were added instead of replaced would make four
        // official lines, not two. The line of type 3 appears in none of the three lists checked.
        for (var time = 0; time < 2; time++)
        {
            New<ChatSendOfficialMessageApi>().Request("hello");
            ServerReplies("""{"chatNotificationMessages":[{"type":1,"content":"n"},{"type":2},{"type":2},{"type":3}]}""");
        }

        Assert.Equal(("n", 2), (Assert.Single(Store.SystemNotification), Store.ChatOfficialList.Count));
        Assert.Same(login.targetPlayerNames, Assert.Single(Store.ChatOfficialLoginList).targetPlayerNames);
    }

    [Fact]
    public void ABlockedNameIsThatNameAlone()
    {
        // A name added twice is stored twice, and one removal takes out both. Removing "Al" leaves
        // "Alice" whole, and removing the unknown "Eve" changes nothing.
        Array.ForEach(["Alice", "Al", "Bob", "Bob"], ChatManager.addSheldName);
        Assert.Equal(";Alice;Al;Bob;Bob", Cookies.GetInstance().GetShieldNamesStr());

        Array.ForEach(["Al", "Bob", "Eve"], ChatManager.removeSheldName);
        Assert.Equal(";Alice", Cookies.GetInstance().GetShieldNamesStr());
        Assert.Equal([true, false, false], new[] { "Alice", "Ali", "" }.Select(ChatManager.isNameShelded));
    }

    [Fact]
    public void AnAnnouncementNamesOnlyWhatWasGotAndReachesAGuildOnlyIfThereIsOne()
    {
        // With -1 as the second argument, the room's request has a unitId but no key for a disc.
        // Nothing goes to Main while the player has no societyId; once it is set, the guild's text
        // carries both ids, even the -1.
        ChatManager.sendSystemMessage(1203, -1, "");
        Settle();
        Assert.Equal(["roomId", "senderId", "senderName", "unitId"],
            Assert.Single(Chat.Requests).Parameters.Select(pair => pair.Key));
        Assert.Empty(Main.Requests);

        DataManage.Player.societyId = 5;
        ChatManager.sendSystemMessage(-1, 40015, "");
        ChatManager.sendSystemMessage(1203, -1, "");
        Settle();
        Assert.Equal(
            [("unitID:-1,discID:40015", 13), ("unitID:1203,discID:-1", 13)],
            Main.Requests.Select(request => (request.Parameters.Text("content"), request.Parameters.Int("type"))));
    }

    [Fact]
    public void AnOfficialAccountTellsTheRoomOnceItHasJoined()
    {
        DataManage.Player.type = 3;
        MiniChat.joinRoom();
        // The join request must be out before its reply can be given; the second Settle lets the
        // reply be handled and the next message go out.
        Settle();
        Chat.Reply("""{"result":0,"roomId":4}""");
        Settle();

        Assert.Equal((4, "/message/sendArtistMessages"), (Store.roomID, Chat.Requests.Last().Path));
    }

    /// <summary>
    /// A name needs its @, at least one character, no blank, and a closing semicolon. If any of
    /// these is missing, the whole text stays content and there are no addressees.
    /// </summary>
    [Theory]
    [InlineData("@Ann;@Bob;hello", "Ann,Bob", "hello")]
    [InlineData("@A nn;hello", "", "@A nn;hello")]
    [InlineData("@Ann", "", "@Ann")]
    [InlineData("@;x", "", "@;x")]
    public void AddresseesAreReadFromTheStartOfAText(string text, string names, string content) =>
        Assert.Equal(new ChatPrivateString(names, content), ChatControl.checkIsPrivateChat(text));

    [Fact]
    public void AProfileWithoutStatusIsOnlineAndOddBlocksAreIgnored()
    {
        var reply = """
            {"UPDATE_INFO":{},"SYSTEM_INFO":{},"API_INFO":{"society":null,"fans":"none",
             "unitTeam":[null,7,{"unitId":1,"lv":2,"mUnitId":3}],
             "player":{"playerId":9,"name":"A","rank":2,"type":4,"gender":2,"lastLogin":5000,"motto":null}}}
            """;
        var profile = new ChatPlayerInfo(new ResponseModel(reply));

        // A null society gives an empty name, a text in place of the fans object gives -1, and a
        // null motto gives the default one.
        Assert.Equal((PlayerStatus.ONLINE, "", "qingduoduoguanzhao", -1),
            (profile.status, profile.societyName, profile.Motto, profile.fansId));
        Assert.Equal([-1, 3], profile.UnitTeamList.Select(unit => unit.unitMasterId));
        Assert.Equal((-1, UnitOrigin.Display), (profile.mainUnit.mUnitId, profile.mainUnit.listType));
    }

    [Fact]
    public void AComputersOpponentWasLastSeenOneToSevenDaysAgo()
    {
        var daysAgo = Enumerable.Range(0, 50).Select(_ =>
        {
            var profile = new ChatPlayerInfo();
            profile.CreateOfArenaPlayerData(new ArenaPlayerData());
            return (Clock.UtcNow - DateTime.UnixEpoch.AddMilliseconds(profile.lastTime)).TotalDays;
        }).ToList();

        // lastTime is in milliseconds since the Unix epoch. Fifty samples must lie within the
        // range and also spread over more than a day, so a constant would fail.
        Assert.All(daysAgo, days => Assert.InRange(days, 1, 7));
        Assert.True(daysAgo.Max() - daysAgo.Min() > 1);
    }
}
