/*
 * Follows a request through its life: collected within a frame, sent, covered by the wait panel,
 * answered or refused, and removed. Tests create a request component, call Settle to let it go
 * out, play the server's side through Main, and call Settle again to have the reply handled. The
 * outcome shows in Boxes, Host.Errors, Diary and the global managers. Several cases set the clock,
 * the last login or the maintenance window in those managers before the request, since these
 * decide whether it is sent at all.
 */
namespace Yorunami.Client.Tests;

public sealed class RequestCycleTests : NetTest
{
    /// <summary>
    /// Both calls come before Settle, so just the second value goes out. With the reply the panel
    /// and the component disappear.
    /// </summary>
    [Fact]
    public void TwoCallsInAFrameSendTheLastAndTheWaitPanelCoversTheRequest()
    {
        SceneConstant.networkController.AssemblyServiceApi<SetLeadCodeApi>().SetLeadCode("first");
        SceneConstant.networkController.AssemblyServiceApi<SetLeadCodeApi>().SetLeadCode("last");
        Settle();
        Assert.Equal("last", Assert.Single(Main.Requests).Parameters.Text("leadPass"));
        Assert.True(IsWaitPanelUp);

        Main.Reply();
        Settle();
        Assert.False(IsWaitPanelUp);
        Assert.Null(SceneConstant.networkController.Get<SetLeadCodeApi>());
    }

    /// <summary>
    /// The second call comes after the first was sent but before its reply. That reply must not
    /// take the pending call with it, so two requests with different ids have to arrive.
    /// </summary>
    [Fact]
    public void ARequestMadeOnAWaitingComponentIsANewOneAndOutlivesTheEarlierReply()
    {
        var request = New<SetLeadCodeApi>();
        request.SetLeadCode("first");
        Settle();
        request.SetLeadCode("second");
        Main.Reply();
        Settle();

        Assert.Equal(2, Main.Requests.DistinctBy(sent => sent.Id).Count());
    }

    /// <summary>
    /// Both queries are out before either is answered. Replies are matched in order, and each fills
    /// the list its own call meant: "own" the self rank, "first" the general one.
    /// </summary>
    [Fact]
    public void EachReplyIsReadWithWhatItsOwnCallHadSaid()
    {
        SceneConstant.networkController.AssemblyServiceApi<ArenaQueryRankApi>().QuerySelfRank();
        Settle();
        SceneConstant.networkController.AssemblyServiceApi<ArenaQueryRankApi>().QueryAllRank(0, 49);
        Settle();
        Main.Reply("""{"players":["{\"name\":\"own\"}"]}""");
        Main.Reply("""{"players":["{\"name\":\"first\"}"]}""");
        Settle();

        var arena = ArenaManager.GetInstance();
        Assert.Equal("own", Assert.Single(arena.ArenaSelfRankList).name);
        Assert.Equal("first", Assert.Single(arena.ArenaRankPlayerList).name);
        Assert.Null(SceneConstant.networkController.Get<ArenaQueryRankApi>());
    }

    /// <summary>
    /// There is no Settle before the first assertion: Send must write at once. The refusal that
    /// follows shows no box, and the component is gone without a reply being read.
    /// </summary>
    [Fact]
    public void TheNoticeOfAReturnHomeLeavesAtOnceAndItsReplyIsNotRead()
    {
        var notice = New<CheckServiceApi>();
        notice.Send();
        Assert.Equal(ApiPaths.CHECK_SERVICE, Assert.Single(Main.Requests).Path);

        Main.Refuse(ApiInfoCode.ServerFailure);
        Settle();
        Assert.True(notice == null && !IsWaitPanelUp && Boxes is []);
    }

    /// <summary>
    /// All three requests must show the same text for a full disk, whatever they say about other
    /// refusals.
    /// </summary>
    [Fact]
    public void AFullDiskIsNamedByRequestsTooThatHaveWordsOfTheirOwnOrNone()
    {
        New<ShopBuyAPI>().requestFunction(1);
        New<PresentGetAllApi>().Request();
        New<WithdrawGuildApi>().ExitGuild(1);
        Settle();
        for (var refused = 0; refused < 3; refused++) Main.Refuse(ApiInfoCode.DiskFull);
        Settle();

        Assert.Equal(Enumerable.Repeat(ApiInfoCode.DiskFull, 3), BoxTexts);
    }

    /// <summary>
    /// Twelve sends and one closing make thirteen deeds. The last eleven are ten sends and
    /// "closed"; the empty string is what Split leaves after the final line break. The last word of
    /// each line is compared, so what stands before it is free to vary.
    /// </summary>
    [Fact]
    public void TheTransportRemembersItsLastElevenDeeds()
    {
        for (var i = 0; i < 12; i++) New<CheckServiceApi>().Send();
        ConnectService.CloseMainConnection();

        string[] expected = [.. Enumerable.Repeat(ApiPaths.CHECK_SERVICE, 10), "closed", ""];
        Assert.Equal(expected, LogRecode.GetLogQueue().Split('\n').Select(line => line.Split(' ')[^1]));
    }

    /// <summary>
    /// The mark on the sent request must equal that of a configuration made afterwards.
    /// </summary>
    [Fact]
    public void AllRequestsOfARunCarryOneMark()
    {
        New<GetLeadCodeApi>().GetLeadCode();
        Settle();

        Assert.NotNull(Assert.Single(Main.Requests).Mark);
        Assert.Equal(Main.Requests[0].Mark, QVMRequestConfig.InitQVMConfig().Mark);
    }

    /// <summary>
    /// The steps add up: at 9.9 seconds the connection is still the first, at 13.9 a new one has
    /// sent its login without a box, and at 14.2 the box is there.
    /// </summary>
    [Fact]
    public void SilenceBringsANewLoginAtTenSecondsAndTheBoxAtFourteen()
    {
        var first = Main;
        New<GetLeadCodeApi>().GetLeadCode();
        Host.Run(9.9);
        Assert.Same(first, Main);
        Host.Run(4);
        Assert.Equal([ApiPaths.PLAYER_LOGIN], Main.Requests.Select(sent => sent.Path));
        Assert.Empty(Boxes);
        Host.Run(0.3);
        Assert.Equal(["wangluocuowu"], BoxTexts);

        // The new login waits for a reply as long as the first request did. Then the wait panel has to go, because the box may be
        // waiting for the player to close something else first.
        Host.Run(10);
        Assert.False(IsWaitPanelUp);
    }

    /// <summary>
    /// The empty sysParameter lacks a required key. The failure is logged with that key's name, the
    /// earlier object stays in place, and the degree of 5 from UPDATE_INFO is still applied.
    /// </summary>
    [Fact]
    public void MalformedSystemParametersCostNeitherTheEarlierOnesNorTheReply()
    {
        var store = DataManage.GetInstance();
        var earlier = new SystemInfoData();
        store.systemInfoData = earlier;
        New<GetLeadCodeApi>().GetLeadCode();
        Settle();
        Main.Send(new QVMResponse
        {
            Model = """{"API_INFO":{"code":"900"},"SYSTEM_INFO":{"sysParameter":{}},"UPDATE_INFO":{"playmentDegree":5}}""",
        });
        Settle();

        Assert.Equal((earlier, 5), (store.systemInfoData, store.paymentDegree));
        Assert.Contains("missionEnRecoveryTimesPerPoint", Assert.Single(Host.Errors).Text);
    }

    /// <summary>
    /// With isAutoKill off the component outlives its reply. Twenty seconds exceed both the login
    /// and the box limit, so a timer left running would show.
    /// </summary>
    [Fact]
    public void AKeptComponentDoesNotTimeOutAfterItsReply()
    {
        var request = New<GetLeadCodeApi>();
        request.isAutoKill = false;
        request.GetLeadCode();
        Settle();
        Main.Reply();
        Host.Run(20);

        Assert.Empty(Host.Errors);
    }

    /// <summary>
    /// The box alone is not enough: the component and the wait panel must go too, or the screen
    /// would stay covered.
    /// </summary>
    [Fact]
    public void ASendOnAClosedConnectionReportsTheErrorAndFreesTheScreen()
    {
        ConnectService.CloseMainConnection();
        var request = New<RegisterApi>();
        request.RequestRegister("ソラ", 1);
        Settle();

        Assert.Equal(["wangluocuowu"], BoxTexts);
        Assert.True(request == null && !IsWaitPanelUp);
    }

    /// <summary>The lobby goes on asking for its lists, and an undecided match for its result.</summary>
    [Fact]
    public void BehindTheBoxThatTellsOfALostConnectionNothingIsSent()
    {
        // The loss itself logs one error. The later request must end without adding a second.
        Main.State = TcpState.Lost;
        Settle();
        Assert.Single(Host.Errors);
        var request = New<GetLeadCodeApi>();
        request.GetLeadCode();
        Settle();

        Assert.Single(Host.Errors);
        Assert.True(request == null && !IsWaitPanelUp);
    }

    /// <summary>
    /// Start and end are seconds from now. A window that begins now already holds (0, 60), and one
    /// that ends now no longer does (-60, 0). In the last case the window is open, but a debug
    /// player passes.
    /// </summary>
    [Theory]
    [InlineData(0, 60, false, false)]
    [InlineData(-60, 0, false, true)]
    [InlineData(60, 120, false, true)]
    [InlineData(-60, 60, true, true)]
    public void AMaintenanceWindowStopsEveryoneButDebugPlayers(int start, int end, bool isDebugPlayer, bool isSent)
    {
        var global = GlobalManager.GetInstance();
        global.maintenanceTimeStart = global.NowTotaMilillisecond + 1000 * start;
        global.maintenanceTimeEnd = global.NowTotaMilillisecond + 1000 * end;
        global.maintenanceStr = "closed";
        global.isAppDebug = true;
        global.isDebugPlayer = isDebugPlayer;
        New<CheckUserNameApi>().Request("ソラ");
        Settle();

        Assert.Equal(isSent, Main.Requests.Count == 1);
        // Confirming the box ends the game, so it goes on playing just where the request was sent.
        Boxes.ForEach(box => box.enterCallBack!());
        Assert.Equal(isSent, Host.IsPlaying);
    }

    /// <summary>
    /// The last login lies 86,400,000 milliseconds back, one full day. On the home screen this
    /// holds the request back and shows a box; in the other cases the request goes out.
    /// </summary>
    [Theory]
    [InlineData("the home screen", false, 1)]
    [InlineData("a battle", true, 0)]
    [InlineData("a guide", true, 0)]
    [InlineData("a request without the check", true, 0)]
    public void ANewDayRestartsTheGameWhenNothingIsInTheWay(string during, bool isSent, int boxes)
    {
        DataManage.GetInstance().systemInfoData = new SystemInfoData();
        DataManage.Player.tutorialEndTime = DataManage.Player.lastLogin = DateTimeExtension.CurrentTimeMillis() - 86_400_000;
        GlobalManager.GetInstance().isFight = during == "a battle";
        TutorialViewController.Inst.curLogic = during == "a guide" ? new IdleGuide() : null;
        var request = New<GetLeadCodeApi>();
        request.checkNewDay = during != "a request without the check";
        request.GetLeadCode();
        Settle();

        Assert.Equal((isSent, boxes), (Main.Requests.Count == 1, Boxes.Count));
        TutorialViewController.Inst.Dispose();
        // During a guide the box is put off and appears when the guide's controller is disposed
        // of, so the count rises from 0 to 1. The other cases stay as they were.
        Assert.Equal(during == "a guide" ? 1 : boxes, Boxes.Count);
    }

    /// <summary>
    /// These four requests go out although the day has changed, and none brings up the box.
    /// </summary>
    [Fact]
    public void WhatThePlayerHasReadIsNotedOnANewDayToo()
    {
        DataManage.GetInstance().systemInfoData = new SystemInfoData();
        DataManage.Player.tutorialEndTime = DataManage.Player.lastLogin = DateTimeExtension.CurrentTimeMillis() - 86_400_000;
        New<GreetingSeenApi>().Request(Greeting.CampsResult);
        New<DeleteDynamicMessageApi>().DeleteMessage();
        New<SetTutorialInfoValueApi>().SetTutorialInfoValue();
        New<ChatPrivateReadApi>().Request(1);
        Settle();

        Assert.Equal((4, 0), (Main.Requests.Count, Boxes.Count));
    }

    /// <summary>
    /// UPDATE_INFO is applied even when the answer carries a refusal code, but the success callback
    /// is left out.
    /// </summary>
    [Fact]
    public void ARefusalStillUpdatesThePlayerButCallsNobody()
    {
        AskForScript(_ => Diary.Add("called"));
        Settle();
        Main.Refuse("954", """{"playmentDegree":5}""");
        Settle();

        Assert.Equal(5, DataManage.GetInstance().paymentDegree);
        Assert.Equal(["954"], BoxTexts);
        Assert.Empty(Diary);
    }

    /// <summary>
    /// The reply comes after the component was destroyed, and the callback still runs. It already
    /// sees the new clock: 1000 milliseconds after the epoch, shown nine hours ahead of UTC.
    /// </summary>
    [Fact]
    public void AReplySetsTheClockAndCallsBackAfterItsScreenHasGone()
    {
        var request = AskForScript(_ => Diary.Add($"{GlobalManager.GetInstance().NowDateTime:s}"));
        Settle();
        request.Destroy();
        Main.Send(new QVMResponse { Code = "098", ServerTime = 1000, Model = ScriptedPeer.Model("null", "null") });
        Settle();

        Assert.Equal(["1970-01-01T09:00:01"], Diary);
    }

    /// <summary>
    /// Here the code stands in the envelope and not in the answer. The box takes its title from
    /// Code and its text from Exp, and the update in the model is ignored.
    /// </summary>
    [Fact]
    public void AFailedEnvelopeShowsItsOwnTextAndAppliesNothing()
    {
        New<GetLeadCodeApi>().GetLeadCode();
        Settle();
        Main.Send(new QVMResponse { Code = "500", Exp = "broken", Model = ScriptedPeer.Model("{}", """{"playmentDegree":5}""") });
        Settle();

        Assert.Equal(("500", "broken"), (Assert.Single(Boxes).title, Boxes[0].msg));
        Assert.NotEqual(5, DataManage.GetInstance().paymentDegree);
    }

    /// <summary>
    /// The cases are an object without the expected content, an array, and JSON that breaks off.
    /// </summary>
    [Theory]
    [InlineData("""{"API_INFO":{}}""")]
    [InlineData("[]")]
    [InlineData("{")]
    public void AMalformedModelIsLoggedAndEndsAsARefusal(string model)
    {
        SceneConstant.UIContainer.Ask<RegisterApi>(request => request.RequestRegister("ソラ", 1))
            .Refused(() => Diary.Add("refused"));
        AskForScript(_ => Diary.Add("next"));
        Settle();
        Main.Send(new QVMResponse { Model = model });
        Main.Reply();
        Settle();

        Assert.Single(Host.Errors);
        Assert.Equal([ApiInfoCode.ServerFailure], BoxTexts);
        Assert.False(IsWaitPanelUp);
        Boxes[0].enterCallBack!();
        // "next" comes first because the refusal is passed on when the player confirms the box. It
        // also shows that the bad model did not use up the following reply.
        Assert.Equal(["next", "refused"], Diary);
    }

    /// <summary>
    /// An exception in the success callback is logged, but must not turn into a refusal: the server
    /// has already granted the step.
    /// </summary>
    [Fact]
    public void WhatWasGrantedIsNotToldToHaveFailedBecauseTheAskerFails()
    {
        SceneConstant.UIContainer.Ask<SetTutorialStepApi>(request => request.SetTutorialStep(1))
            .Then(() => throw new InvalidOperationException("The screen's own fault")).Refused(() => Diary.Add("refused"));
        Settle();
        Main.Reply();
        Settle();

        Assert.Single(Host.Errors);
        Assert.Empty(BoxTexts);
        Assert.Empty(Diary);
    }

    /// <summary>
    /// Adds nothing to its base; what counts is that curLogic is not null.
    /// </summary>
    private sealed class IdleGuide : TutorialLogicAdapter;
}
