/*
 * Checks the transport below the requests: the matching of replies, the order of arrival, broken
 * lines, probes and reconnecting. Each test plays the server through the peers Main, Chat, Pvp and
 * Lookup, sets their State or feeds them bytes, and moves time on with Host. These properties give
 * the current peer, so tests that watch for a reconnection first keep the old one in a variable.
 * Host.Sleep stands for an absence, and Host.Run for time in which the game runs.
 */
namespace Yorunami.Client.Tests;

public sealed class TransportTests : NetTest
{
    private const string NetworkBox = "wangluocuowu";

    /// <summary>
    /// xUnit makes a new instance for each test, so each begins with its own timer object.
    /// </summary>
    public TransportTests() => new SceneObject("Timers").Add<TimeDelay>();

    /// <summary>
    /// The status request in the middle expects no reply. If it were counted, the second reply
    /// would go to it and "second 2" would be missing.
    /// </summary>
    [Fact]
    public void RepliesPairByOrderOneAFramePastPushesAndOneWayRequests()
    {
        AskForScript(script => Diary.Add($"first {script["n"]}"));
        New<ChangePlayerStatusApi>().Request(PlayerStatus.ONLINE);
        Settle();
        AskForScript(script => Diary.Add($"second {script["n"]}"));
        Settle();
        Main.Reply("""{"n":1}""");
        Main.Push("""{"type":12}""");
        Main.Reply("""{"n":2}""");

        Host.Step();
        Assert.Equal(["first 1"], Diary);
        Host.Step();
        Assert.Equal(["first 1", "second 2"], Diary);
    }

    [Theory]
    [InlineData("push reply")]
    [InlineData("reply reply push push reply")]
    public void WhatHasArrivedFirstIsTakenInFirst(string order)
    {
        Listen("server_close", _ => Diary.Add("push"));
        // Three requests cover the longest case; where fewer replies come, the rest stay open.
        for (var i = 0; i < 3; i++)
        {
            AskForScript(_ => Diary.Add("reply"));
            Settle();
        }

        foreach (var arrival in order.Split(' '))
        {
            if (arrival == "reply") Main.Reply();
            else Main.Push("""{"type":9}""");
        }

        Settle();
        Assert.Equal(order.Split(' '), Diary);
    }

    /// <summary>
    /// Each fault hits two connections. Both close and log an error of their own, but the player
    /// sees one box, and the chat stays open.
    /// </summary>
    [Theory]
    [InlineData("garbage")]
    [InlineData("an unreadable body")]
    [InlineData("a reply to nothing")]
    [InlineData("a hang-up")]
    public void ABrokenPeerLosesItsOwnConnectionAndOneBoxTellsOfAll(string fault)
    {
        foreach (var peer in new[] { Main, Lookup })
        {
            if (fault == "garbage") peer.Write("HTTP"u8.ToArray());
            else if (fault == "an unreadable body") peer.Write([1, 0, 8, 1, 2, 3, 4, 5, 6, 7, 8]);
            else if (fault == "a reply to nothing") peer.Reply();
            else peer.State = TcpState.Lost;
            Settle();
        }

        Assert.Equal([TcpState.Closed, TcpState.Closed, TcpState.Open], [Main.State, Lookup.State, Chat.State]);
        Assert.Equal([NetworkBox], BoxTexts);
        Assert.Equal(2, Host.Errors.Count);
    }

    [Fact]
    public void AFloodOfPushesStaysOnTheLineAndIsWorkedOffInOrder()
    {
        List<string?> contents = [];
        Listen(EngineEventType.PVP_BATTLE_COMMAND, push => contents.Add(((MessageEntity)push!).ReceiveMessage));
        for (var i = 0; i < 1000; i++) Pvp.Push($$"""{"type":6,"content":{{i}}}""");

        Settle();
        // Most of the flood must still be unread here: the client takes in a limited amount at a
        // time and leaves the rest on the connection.
        Assert.True(Pvp.UnreadBytes > 50_000);
        Host.StepFrames(1000);
        Assert.Equal(Enumerable.Range(0, 1000).Select(i => $"{i}"), contents);
    }

    /// <summary>
    /// Five quiet minutes pass without a box while probes are answered. Once they are not, 61
    /// seconds are enough to notice.
    /// </summary>
    [Fact]
    public void AQuietConnectionLivesAsLongAsItsProbesAreAnswered()
    {
        Host.Run(300);
        Assert.Empty(Boxes);
        Main.AnswersProbes = false;
        Host.Run(61);
        Assert.Equal([NetworkBox], BoxTexts);
    }

    /// <summary>
    /// Both failures are reported by their event with False, but the box appears after the main one
    /// alone.
    /// </summary>
    [Fact]
    public void AFailedOpeningIsToldAndOnlyTheMainOneIsANetworkError()
    {
        Listen(EngineEventType.CREARTE_PVP_CONNECT, opened => Diary.Add($"pvp {opened}"));
        Listen(EngineEventType.CREARTE_MAIN_CONNECT, opened => Diary.Add($"main {opened}"));
        ConnectService.CreatePVPConnection();
        Pvp.State = TcpState.Lost;
        Settle();
        Assert.Empty(Boxes);

        ConnectService.CreateMainConnection();
        Main.State = TcpState.Lost;
        Settle();
        Assert.Equal(["pvp False", "main False"], Diary);
        Assert.Equal([NetworkBox], BoxTexts);
    }

    [Fact]
    public void TheChatComesBackByItselfAndAsksForItsRoomAgain()
    {
        Chat.State = TcpState.Lost;
        Host.Run(6);

        Assert.Equal((TcpState.Open, -2), (Chat.State, DataManage.GetInstance().chatData.roomID));
        Assert.Empty(Boxes);
    }

    /// <summary>
    /// When silent, the line still claims to be open, so the loss can be noticed through the
    /// missing probe answer alone. A new main line begins with a login, a new chat line by naming
    /// its old room, 3. The PvP line is untouched in each case.
    /// </summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(true, false, true)]
    [InlineData(false, true, false)]
    [InlineData(true, true, false)]
    public void AfterAnAbsenceOnlyTheLinesThatBrokeAreOpenedAnew(bool losesMain, bool losesChat, bool isSilent)
    {
        var oldMain = Main;
        var oldChat = Chat;
        var oldPvp = Pvp;
        DataManage.GetInstance().chatData.roomID = 3;
        if (losesMain) Break(Main);
        if (losesChat) Break(Chat);
        Host.Sleep(60);
        Host.Run(4);

        Assert.Equal((losesMain, losesChat, false), (oldMain != Main, oldChat != Chat, oldPvp != Pvp));
        Assert.Equal(losesMain ? [ApiPaths.PLAYER_LOGIN] : [], Main.Requests.Select(request => request.Path));
        Assert.Equal(losesChat ? [3] : [], Chat.Requests.Select(request => request.Parameters.Int("oldRoomId")));
        Assert.Empty(Boxes);

        void Break(ScriptedPeer peer)
        {
            peer.AnswersProbes = false;
            peer.State = isSilent ? TcpState.Open : TcpState.Lost;
        }
    }

    [Fact]
    public void ALostLineOfTheLiveMatchesIsOpenedAnewButNotForOneWhoHasLeft()
    {
        Pvp.State = TcpState.Lost;
        Settle();
        Assert.Equal(TcpState.Open, Pvp.State);
        ConnectService.ClosePVPConnection();
        // Taken after the deliberate closing: the absence that follows must not replace this peer.
        var left = Pvp;
        Host.Sleep(60);
        Host.Run(4);

        Assert.Same(left, Pvp);
    }

    /// <summary>
    /// After the loss the new line carries just the login. The open request follows once the login
    /// is answered, with its old id, so it is recognizable as the same one.
    /// </summary>
    [Fact]
    public void WhatHadNoReplyWhenItsLineBrokeIsAskedAgainAsSoonAsTheLoginIsThrough()
    {
        AskForScript(_ => Diary.Add("answered"));
        Settle();
        var first = Assert.Single(Main.Requests);
        Main.State = TcpState.Lost;
        Host.Sleep(60);
        Settle();
        Assert.Equal([ApiPaths.PLAYER_LOGIN], Main.Requests.Select(request => request.Path));

        Main.Reply();
        Settle();
        Assert.Contains(first.Id, Main.Requests.Select(request => request.Id));
    }

    /// <summary>
    /// Every attempt to reconnect is refused. For 14 seconds the player sees nothing; by 16 the
    /// client gives up and shows one box for both lines.
    /// </summary>
    [Fact]
    public void AServerThatHasToComeBackTooIsGivenTimeAndThenGivenUp()
    {
        Refuses = true;
        Main.State = TcpState.Lost;
        Chat.State = TcpState.Lost;
        Host.Sleep(60);
        AskForScript(_ => { });
        Host.Run(14);
        Assert.Empty(Boxes);

        Host.Run(2);
        Assert.Equal([NetworkBox], BoxTexts);
    }

    [Fact]
    public void AfterASoftRestartNoOldRequestStirs()
    {
        New<GetLeadCodeApi>().GetLeadCode();
        Settle();
        SceneConstant.networkController.OnDestroy();
        // Twenty seconds are longer than the time after which an unanswered request would show its
        // box.
        Host.Run(20);

        Assert.Empty(Boxes);
        Assert.Empty(Host.Errors);
        Assert.All([Main, Chat, Pvp, Lookup], peer => Assert.Equal(TcpState.Closed, peer.State));
    }
}
