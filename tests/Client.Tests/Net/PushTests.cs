/*
 * Pushes raw JSON through the four scripted connections and checks the events, stored chat lines
 * and player state that result. A push is taken from its connection during a frame, its type is
 * read together with the connection it came on, and the matching event is raised with the decoded
 * message. Chat and guild pushes change the shared stores before their event, so listeners can
 * read them. Stored messages and notifications are handed over directly, without a connection.
 */
namespace Yorunami.Client.Tests;

public sealed class PushTests : NetTest
{
    private static ChatData Store => DataManage.GetInstance().chatData;

    [Fact]
    public void ATypeMeansWhatItsConnectionSaysAndEachConnectionGivesOnePushAFrame()
    {
        Note("pvp_enter_inviter_event", "pvp_battle_escape", "pvp_battle_dissolution_team");
        Note("chat_get_new_message", "server_close");
        Lookup.Push("""{"type":9}""");
        Pvp.Push("""{"type":"12"}""");
        Pvp.Push("""{"type":11}""");
        Chat.Push("""{"type":11}""");
        Main.Push("""{"type":12}""");

        Host.Step();
        // Four connections give four events in the first frame. Pvp holds two pushes, so its type
        // 11 waits for the second frame, where it means something other than the 11 sent on Chat.
        Assert.Equal(["pvp_enter_inviter_event", "chat_get_new_message", "pvp_battle_escape", "server_close"], Diary);
        Host.Step();
        Assert.Equal("pvp_battle_dissolution_team", Diary[^1]);
    }

    [Fact]
    public void AListenerGetsThePushWithItsKeysAndItsContentAsText()
    {
        MessageEntity? got = null;
        Listen("pvp_battle_find_team", push => got = (MessageEntity)push!);
        Pvp.Push("""
            {"type":10,"createdTime":"5","content":["a"],"redisKey":"r","onlyIdKey":"o","senderId":null,"applyPlayerId":3}
            """);
        Settle();

        // Equivalent compares just the members named here. The array arrives as its JSON text, the
        // quoted time as a number, and the null senderId as 0.
        Assert.Equivalent(
            new { SendTime = 5L, ReceiveMessage = """["a"]""", RedisKey = "r", onlyIdKey = "o", SenderID = 0, ReceiverID = 3 },
            got);
    }

    /// <summary>
    /// The complaint names the type with the connection's base added: 13 on Pvp becomes 30013, and
    /// "07" is read as 7.
    /// </summary>
    [Theory]
    [InlineData("""{"type":13}""", "do not have this kind of type:30013")]
    [InlineData("""{"type":"07"}""", "do not have this kind of type:30007")]
    [InlineData("{}", "\"type\" is missing")]
    [InlineData("[]", "no object")]
    public void APushThatCannotBeRoutedIsLoggedAndTheNextOneArrives(string push, string complaint)
    {
        Note("pvp_battle_turn");
        Pvp.Push(push);
        Pvp.Push("""{"type":8}""");
        Settle();

        Assert.Contains(complaint, Assert.Single(Host.Errors).ToString());
        // Adding the box texts shows that the bad push raised no message box.
        Assert.Equal(["pvp_battle_turn"], Diary.Concat(BoxTexts));
    }

    [Fact]
    public void ChatAndGuildLinesAreFiledBeforeTheyAreAnnouncedUnlessTheirSenderIsBlocked()
    {
        // "Ali" is a part of the blocked name, so this sender gets through only if names are
        // compared whole.
        Cookies.GetInstance().SaveShieldName(";Alice");
        Store.ChatNormalList.Clear();
        // Reads the line from the store and not from the event, which fails if the event comes
        // before the store is updated.
        Listen("chat_get_new_message", _ => Diary.Add(Store.curChatInfo!.content));
        Chat.Push("""{"type":4,"target":4,"senderName":"Ali","content":"やあ☀"}""");
        Chat.Push("""{"type":4,"target":2,"senderName":"Alice","content":"spam"}""");
        Main.Push("""{"type":13,"senderName":"Bob","content":"unitID:5,discID:-1"}""");
        Settle();

        // The guild line comes first although it was pushed last, because Main is read before
        // Chat. The blocked line still raises the event but is missing from ChatNormalList, and
        // the sun sign is stripped from the text.
        Assert.Equal(["unitID:5,discID:-1", "やあ", "spam"], Diary);
        Assert.Equal(("Ali", 1, 0), (Assert.Single(Store.ChatNormalList).playerName, Store.privateMsgNum, Store.allMsgNum));
        Assert.Equal((5, -1), (Assert.Single(Store.SocietyList).unitID, Store.SocietyList[0].discID));
    }

    [Fact]
    public void TheChatStoreKeepsTheNewestLinesAndCountsTo99()
    {
        // Adds 301 lines, so the one numbered 0 is pushed out and "1" becomes the oldest, while
        // both counters stop at 99.
        for (var i = 0; i <= 300; i++)
            Store.addChatInfo(new() { targetMsgType = ChatType.TargetMessageType.ALL_SOCIETY, content = $"{i}" });

        Assert.Equal((300, "1"), (Store.ChatNormalList.Count, Store.ChatNormalList[0].content));
        Assert.Equal((99, 99), (Store.allMsgNum, Store.societyMsgNum));
    }

    [Fact]
    public void PushesTakeThePlayerIntoAGuildAndOutOfIt()
    {
        const string Guild = """
            {"societyId":4,"name":"夜","icon":"","leaderPlayerId":1,"createrPlayerId":1,"description":"","publicInformation":null,
             "memberCount":1,"maxMember":9,"autoApprove":null,"disbandTime":0,"status":0,"level":1,
             "mSocietyFlagId":1,"created":0,"members":[]}
            """;
        // The guild is a JSON text inside the push, so building the push as a JsonObject takes
        // care of escaping its quotes.
        Main.Push(new System.Text.Json.Nodes.JsonObject { ["type"] = 22, ["content"] = Guild }.ToJsonString());
        // The same type without content must leave the membership as it is.
        Main.Push("""{"type":22}""");
        Settle();
        Assert.Equal(4, DataManage.Player.societyId);

        Main.Push("""{"type":23}""");
        Settle();
        Assert.Equal(0, DataManage.Player.societyId);
    }

    [Fact]
    public void StoredMessagesAreRoutedInTheirOrderByANameOrANumber()
    {
        Listen("pvp_battle_command", push => Diary.Add(((MessageEntity)push!).ReceiveMessage!));
        Listen("pvp_enter_inviter_event", push => Diary.Add(((MessageEntity)push!).SenderName!));
        // Filled first, so that the null at the end is a result and not the starting state.
        MessageManager.OfflineString = [];

        // An object without messages is accepted and raises nothing.
        MessageManager.OfflineMessageSender([]);
        // A stored type is either the name or the full number with its base, as in 10012, since no
        // connection is there to supply the base.
        MessageManager.OfflineMessageSender(System.Text.Json.Nodes.JsonNode.Parse("""
            {"messages":[{"msgType":"PVP_BATTLE_COMMAND","content":"go"},{"msgType":10012,"publisherName":"Ali"}]}
            """)!.AsObject());

        Assert.Equal(["go", "Ali"], Diary);
        Assert.Null(MessageManager.OfflineString);
    }

    /// <summary>
    /// The number 7 is read as the text "7". Without push_type the data is dropped even though the
    /// body has it.
    /// </summary>
    [Theory]
    [InlineData("""{"push_type":"1","data":7}""", EPushType.PVP_INVITATION, "7")]
    [InlineData("""{"data":"x"}""", EPushType.UNKNOW, null)]
    public void ANotificationHasDataOnlyWithAType(string body, EPushType pushType, string? data) =>
        Assert.Equivalent(new { pushType, data }, PushData.Decode(body));

    [Fact]
    public void AMovedAccountIsWipedOnlyOnOK()
    {
        Main.Push("""{"type":7}""");
        Settle();
        // The box alone changes nothing; the account is wiped, the connection closed and the game
        // stopped in its callback.
        Assert.False(Cookies.GetInstance().IsNewUser());

        Assert.Single(Boxes).enterCallBack!();
        Assert.True(Cookies.GetInstance().IsNewUser() && !Host.IsPlaying && Main.State == TcpState.Closed);
    }
}
