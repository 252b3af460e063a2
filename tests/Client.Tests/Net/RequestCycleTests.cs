namespace Yorunami.Client.Tests;

public sealed class RequestCycleTests : NetTest
{
    [Fact]
    public void Two_calls_in_a_frame_send_the_last_and_the_wait_panel_covers_the_request()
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

    [Fact]
    public void A_request_made_on_a_waiting_component_is_a_new_one_and_outlives_the_earlier_reply()
    {
        var request = New<SetLeadCodeApi>();
        request.SetLeadCode("first");
        Settle();
        request.SetLeadCode("second");
        Main.Reply();
        Settle();

        Assert.Equal(2, Main.Requests.DistinctBy(sent => sent.Id).Count());
    }

    [Fact]
    public void Each_reply_is_read_with_what_its_own_call_had_said()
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

    [Fact]
    public void The_notice_of_a_return_home_leaves_at_once_and_its_reply_is_not_read()
    {
        var notice = New<CheckServiceApi>();
        notice.Send();
        Assert.Equal(ApiPaths.CHECK_SERVICE, Assert.Single(Main.Requests).Path);

        Main.Refuse(ApiInfoCode.ServerFailure);
        Settle();
        Assert.True(notice == null && !IsWaitPanelUp && Boxes is []);
    }

    [Fact]
    public void A_full_disk_is_named_by_requests_too_that_have_words_of_their_own_or_none()
    {
        New<ShopBuyAPI>().requestFunction(1);
        New<PresentGetAllApi>().Request();
        New<WithdrawGuildApi>().ExitGuild(1);
        Settle();
        for (var refused = 0; refused < 3; refused++) Main.Refuse(ApiInfoCode.DiskFull);
        Settle();

        Assert.Equal(Enumerable.Repeat(ApiInfoCode.DiskFull, 3), BoxTexts);
    }

    [Fact]
    public void The_transport_remembers_its_last_eleven_deeds()
    {
        for (var i = 0; i < 12; i++) New<CheckServiceApi>().Send();
        ConnectService.CloseMainConnection();

        string[] expected = [.. Enumerable.Repeat(ApiPaths.CHECK_SERVICE, 10), "closed", ""];
        Assert.Equal(expected, LogRecode.GetLogQueue().Split('\n').Select(line => line.Split(' ')[^1]));
    }

    [Fact]
    public void All_requests_of_a_run_carry_one_mark()
    {
        New<GetLeadCodeApi>().GetLeadCode();
        Settle();

        Assert.NotNull(Assert.Single(Main.Requests).Mark);
        Assert.Equal(Main.Requests[0].Mark, QVMRequestConfig.InitQVMConfig().Mark);
    }

    [Fact]
    public void Silence_brings_a_new_login_at_ten_seconds_and_the_box_at_fourteen()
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

        // The login waits for as long; then the box may be queueing behind something that has to be reached first.
        Host.Run(10);
        Assert.False(IsWaitPanelUp);
    }

    [Fact]
    public void Malformed_system_parameters_cost_neither_the_earlier_ones_nor_the_reply()
    {
        var store = DataManage.GetInstance();
        var earlier = store.systemInfoData = new SystemInfoData();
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

    [Fact]
    public void A_kept_component_does_not_time_out_after_its_reply()
    {
        var request = New<GetLeadCodeApi>();
        request.isAutoKill = false;
        request.GetLeadCode();
        Settle();
        Main.Reply();
        Host.Run(20);

        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void A_send_on_a_closed_connection_reports_the_error_and_frees_the_screen()
    {
        ConnectService.CloseMainConnection();
        var request = New<RegisterApi>();
        request.RequestRegister("ソラ", 1);
        Settle();

        Assert.Equal(["wangluocuowu"], BoxTexts);
        Assert.True(request == null && !IsWaitPanelUp);
    }

    [Theory]
    [InlineData(0, 60, false, false)]
    [InlineData(-60, 0, false, true)]
    [InlineData(60, 120, false, true)]
    [InlineData(-60, 60, true, true)]
    public void A_maintenance_window_stops_everyone_but_debug_players(int start, int end, bool isDebugPlayer, bool isSent)
    {
        var global = GlobalManager.GetInstance();
        global.maintenanceTimeStart = global.NowTotaMilillisecond + 1000 * start;
        global.maintenanceTimeEnd = global.NowTotaMilillisecond + 1000 * end;
        (global.maintenanceStr, global.isAppDebug, global.isDebugPlayer) = ("closed", true, isDebugPlayer);
        New<CheckUserNameApi>().Request("ソラ");
        Settle();

        Assert.Equal(isSent, Main.Requests.Count == 1);
        Boxes.ForEach(box => box.enterCallBack!());
        Assert.Equal(isSent, Host.IsPlaying);
    }

    [Theory]
    [InlineData("the home screen", false, 1)]
    [InlineData("a battle", true, 0)]
    [InlineData("a guide", true, 0)]
    [InlineData("a request without the check", true, 0)]
    public void A_new_day_restarts_the_game_when_nothing_is_in_the_way(string during, bool isSent, int boxes)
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
        Assert.Equal(during == "a guide" ? 1 : boxes, Boxes.Count);
    }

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

    [Fact]
    public void A_refusal_still_updates_the_player_but_calls_nobody()
    {
        AskForScript(_ => Diary.Add("called"));
        Settle();
        Main.Refuse("954", """{"playmentDegree":5}""");
        Settle();

        Assert.Equal(5, DataManage.GetInstance().paymentDegree);
        Assert.Equal(["954"], BoxTexts);
        Assert.Empty(Diary);
    }

    [Fact]
    public void A_reply_sets_the_clock_and_calls_back_after_its_screen_has_gone()
    {
        var request = AskForScript(_ => Diary.Add($"{GlobalManager.GetInstance().NowDateTime:s}"));
        Settle();
        request.Destroy();
        Main.Send(new QVMResponse { Code = "098", ServerTime = 1000, Model = ScriptedPeer.Model("null", "null") });
        Settle();

        Assert.Equal(["1970-01-01T09:00:01"], Diary);
    }

    [Fact]
    public void A_failed_envelope_shows_its_own_text_and_applies_nothing()
    {
        New<GetLeadCodeApi>().GetLeadCode();
        Settle();
        Main.Send(new QVMResponse { Code = "500", Exp = "broken", Model = ScriptedPeer.Model("{}", """{"playmentDegree":5}""") });
        Settle();

        Assert.Equal(("500", "broken"), (Assert.Single(Boxes).title, Boxes[0].msg));
        Assert.NotEqual(5, DataManage.GetInstance().paymentDegree);
    }

    [Theory]
    [InlineData("""{"API_INFO":{}}""")]
    [InlineData("[]")]
    [InlineData("{")]
    public void A_malformed_model_is_logged_and_ends_as_a_refusal(string model)
    {
        SceneConstant.UIContainer.Ask<RegisterApi>(request => request.RequestRegister("ソラ", 1)).Refused(() => Diary.Add("refused"));
        AskForScript(_ => Diary.Add("next"));
        Settle();
        Main.Send(new QVMResponse { Model = model });
        Main.Reply();
        Settle();

        Assert.Single(Host.Errors);
        Assert.Equal([ApiInfoCode.ServerFailure], BoxTexts);
        Assert.False(IsWaitPanelUp);
        Boxes[0].enterCallBack!();
        Assert.Equal(["next", "refused"], Diary);
    }

    [Fact]
    public void What_was_granted_is_not_told_to_have_failed_because_the_asker_fails()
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

    private sealed class IdleGuide : TutorialLogicAdapter;
}
