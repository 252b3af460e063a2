/*
 * Drives a whole client through the lobby for pairs by tapping named controls, then checks what
 * the player sees, which status the client reports and which requests went out. A journey usually
 * begins with StartAt, which puts the game at a named stop, and goes on with taps and waits. The
 * line to the server is a tool too: refusals are planted in Line.Mishaps, Line.Delay slows it, and
 * Line.Requests tells what was sent. Where the server's clock or records are changed under an open
 * screen, the client has to find that out for itself.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The camps, and the lobby where players wait for a partner, invite one another and search.</summary>
public sealed class PairLobbyJourneys
{
    /// <summary>
    /// Asked anew at each use, so an assertion sees the status of that moment.
    /// </summary>
    private static PlayerStatus Reported => PVPUIManager.GetInstance().playerNowStatus;

    [Fact]
    public void ARefusedCampMayBeChosenAgainAndThenLeadsToTheLobby() => Journey.Play(game =>
    {
        game.StartAt("pvp-camps");
        game.Line.Mishaps[ApiPaths.PVP_CHOOSE_CAMP] = Mishap.Refused;
        game.Tap("redBtn");
        game.Tap("MessageBox/enterBtn");
        // The first tap confirms the camp. This one answers the box that the refusal brings, which
        // is why the accepted choice further down needs a single tap.
        game.Tap("MessageBox/enterBtn");
        game.Line.Mishaps.Clear();
        // The refused attempt is forgotten here, so that the count below covers the second attempt
        // alone.
        game.Line.Requests.Clear();

        game.Tap("redBtn");
        game.Tap("MessageBox/cancelBtn");
        game.Tap("whiteBtn");
        game.Tap("MessageBox/enterBtn");
        // Stands for a late tap on the other camp while the choice is under way. The screen may
        // have gone already, hence the null check; if it is still there, no second request may
        // follow.
        game.Find<PVPCampSelectUI>()?.OnRedBtnEvent();
        game.WaitForControl("refreshBtn");

        Assert.Single(game.Line.RequestsTo(ApiPaths.PVP_CHOOSE_CAMP));
        Assert.True(game.Find<ArenaRWBar>()!.rightMeIcon!.IsActive);
        game.Tap("btnClose");
        Assert.Equal(PlayerStatus.ONLINE, Reported);
        game.Tap("UpCont/Camps");
        game.WaitForControl("refreshBtn");
        Assert.Equal(PlayerStatus.ONLINE_PVP_WAITING, Reported);
    });

    [Fact]
    public void TheCampMayBeSkipped() => Journey.Play(game =>
    {
        game.StartAt("pvp-camps");
        // A hasty double tap has to end in the lobby like a single one, with no camp sent.
        game.Tap("skipBtn", times: 2);
        game.WaitForControl("refreshBtn");
        Assert.Empty(game.Line.RequestsTo(ApiPaths.PVP_CHOOSE_CAMP));
        game.PressBack();
        game.Tap("UpCont/Camps");
        // Skipping is not kept as a choice, so the next visit offers the camps again.
        game.WaitForControl("skipBtn");
    });

    [Fact]
    public void APlayerInTheLobbyWithoutACampCanStillJoinOne() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby-campless");
        game.Tap("joinCampBtn");
        game.Tap("skipBtn");
        // Skipping has led back to a lobby whose join button still works.
        game.Tap("joinCampBtn");
        game.Tap("whiteBtn");
        game.Tap("MessageBox/enterBtn");
        game.WaitForControl("refreshBtn");

        Assert.False(game.CanTap("joinCampBtn"));
        Assert.True(game.Find<ArenaRWBar>()!.rightMeIcon!.IsActive);
        game.PressBack();
        game.WaitForControl("pairBox");
    });

    [Fact]
    public void WhenTheWeekEndsTheOpenLobbyOffersTheCampsAgain() => Journey.Play(game =>
    {
        var now = game.Server.Now.ToOffset(TimeSpan.FromHours(9));
        // DayOfWeek counts Sunday as 0. A Wednesday (3) adds four days and a Sunday adds seven, so
        // this is the coming Sunday, never today, at 22:00 in the +9 offset.
        var weeksEnd = new DateTimeOffset(now.Date.AddDays(7 - (int)now.DayOfWeek), now.Offset).AddHours(22);
        game.Server.Now = weeksEnd.AddHours(-1);
        game.StartAt("pvp-lobby");
        Assert.False(game.CanTap("joinCampBtn"));

        // Nothing is tapped between the change of the clock and the join button, so the open lobby
        // must notice the new week unasked.
        game.Server.Now = weeksEnd;

        game.Tap("joinCampBtn");
        game.WaitForControl("whiteBtn");
    });

    [Fact]
    public void AMatchThatIsBookedLateStillReachesTheRecord() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        Assert.True(game.Shows("4勝"));
        // The win goes straight into the server's records while the lobby is open. Only a later
        // refresh can turn the 4 into a 5.
        game.Server.Change(game.Account.PlayerId, player => game.Server.Get<PvpRecords>().Record(player, MatchResult.Won));
        game.WaitForText("5勝", seconds: 10);
    });

    [Fact]
    public void TheTablesGoOnRefreshingAfterOneWasRefused() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        game.Line.Mishaps[ApiPaths.PVP_FIND_FRIEND_LIST] = Mishap.Refused;
        game.Answer("903");
        // Cleared after the refusal has been answered, so a request found eight seconds later
        // belongs to a refresh that came after it.
        game.Line.Requests.Clear();
        game.Wait(8);
        Assert.NotEmpty(game.Line.RequestsTo(ApiPaths.PVP_FIND_FRIEND_LIST));
    });

    [Theory]
    [InlineData(1)]
    [InlineData(3.5)]
    public void ACancelledSearchBringsNoPartnerAndTheNextOneDoes(double secondsWaited) => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        game.Line.Delay = 1;
        game.Tap("startRandomBattleBtn");
        // On the slowed line, 1 and 3.5 seconds let the cancel fall at an earlier and a later
        // point of the search.
        game.Wait(secondsWaited);
        game.Tap("PVPWaitingPanel/cancelBtn");
        // Leaves time for a partner who was already on the way. The skill selection must stay
        // closed all the same.
        game.Wait(10);
        Assert.Null(game.Find<PVPCombinedSkillSelectUI>());
        Assert.Equal(PlayerStatus.ONLINE_PVP_WAITING, Reported);

        game.Line.Delay = 0;
        // The second round shows that closing the skill selection leaves the search usable as
        // well.
        for (var round = 0; round < 2; round++)
        {
            game.Tap("startRandomBattleBtn");
            game.WaitFor<PVPWaitingPanel>();
            game.Tap("PVPCombinedSkillSelectUI/btnClose");
        }
    });

    [Fact]
    public void AWithdrawnInvitationIsNotTakenUp() => Journey.Play(game =>
    {
        game.StartAt("pvp-partner");
        var withdrawals = game.Overhear(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER);
        var name = game.Find<PlayerInfoPanel>()!.data!.name;
        game.Tap("startBattleBtn");
        Assert.StartsWith($"{name}さん、", game.WaitFor<SearchScene>().call.Value);
        game.Tap("PVPWaitingPanel/cancelBtn");
        // Imitates an acceptance that crosses the withdrawal: the event brings a team of one unit,
        // borrowed from the player's own list, and the lobby has to let it pass.
        EngineEventManager.Post(
            EngineEventType.PVP_INVITER_TEAM_MEMBER_COMPLETE,
            new MessageEntity { ReceiveMessage = BattlePVPQuestData.PVPpbm(DataManage.GetInstance().unitList[..1]) });
        game.Wait(10);

        Assert.Single(withdrawals);
        Assert.True(game.CanTap("startBattleBtn"));
    });

    /// <summary>
    /// Each partner fails in another way: one cannot take the invitation, one does not accept it,
    /// and one leaves again.
    /// </summary>
    [Theory]
    [InlineData("半額シール", "さそいを受けられません")]
    [InlineData("留守番電話", "受けてもらえませんでした")]
    [InlineData("三秒前", "相棒が退出しました")]
    public void AnInvitationThatComesToNothingLeavesThePlayerFree(string name, string told) => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var readies = game.Overhear(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE);
        game.ChoosePartner(name);
        game.Tap("startBattleBtn");
        game.WaitForText(told, seconds: 40);

        // Stays on well after the message, so that a late consequence would show. The box may be
        // gone by then and is tapped only if it can be.
        game.Wait(35);
        if (game.CanTap("MessageBox/enterBtn")) game.Tap("MessageBox/enterBtn");

        game.WaitForControl("refreshBtn");
        Assert.Equal(PlayerStatus.ONLINE_PVP_WAITING, Reported);
        Assert.Empty(readies);
    });

    [Fact]
    public void TheTableRefreshesItselfAndDropsAChosenPlayerWhoNoLongerWaits() => Journey.Play(game =>
    {
        game.StartAt("pvp-partner");
        var lobby = game.Find<PVPUI2v2StandbyUI>()!;
        game.Wait(7);
        // Seven seconds let the table refresh while the chosen player still waits; the mark must
        // survive that.
        Assert.Single(lobby.playerList.itemList, tile => tile.isSel);

        // The townspeople in the lobby take turns of ten minutes.
        game.Server.Now += TimeSpan.FromMinutes(10);
        game.Wait(4);

        Assert.Null(lobby.oldData);
        Assert.DoesNotContain(lobby.playerList.itemList, tile => tile.isSel);
        // With nobody chosen the two buttons change places: the random search opens and the
        // invitation closes.
        Assert.True(lobby.startRandomBattleBtn.Interactable && !lobby.startBattleBtn.Interactable);
    });

    [Fact]
    public void SomebodyPickedInTheChatStaysChosenAndCanBeInvited() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var regular = game.Server.Get<Regulars>().FreeInLobby().First(Regulars.IsReliable);

        game.Tap("ChatBtn");
        game.HearInRoom(regular.Name, "だれか組みませんか");
        game.Tap("=" + regular.Name);
        game.Tap("inviterBtn");
        // The choice was made in the chat, not in the table, and must outlast the table's
        // refreshes.
        game.Wait(8);
        game.Tap("attBtn");
        game.Tap("inviteBtn");

        Assert.Equal(regular.Name, game.WaitFor<PVPCombinedSkillSelectUI>().playerInfoItem.GetData()!.name);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCardOfAFriendSaysSo(bool isFriend) => Journey.Play(game =>
    {
        game.StartAt("pvp-partner");
        var partner = game.Find<PlayerInfoPanel>()!.data!.playerId;
        // The friendship is made on the server after the partner was chosen, so the client's
        // earlier data cannot know of it.
        if (isFriend) game.Server.Do(() => game.Server.Get<Friendships>().Befriend(game.Account.PlayerId, partner));
        game.Wait(1);
        game.Tap("attBtn");
        Assert.Equal(isFriend, game.WaitFor<PVPPlayerInfoPanel>().playerInfoItem.playerItem!.nameTxt!.Owner.IsActive);
    });

    [Fact]
    public void WithoutATeamAnInvitationIsRefused() => Journey.Play(game =>
    {
        game.StartAt("pvp-invited");
        // Only the client's list is emptied. The invitation must be turned down with a cancel, and
        // no acceptance may go out.
        UnitTeamManager.GetInstance().unitPVPTeamList = [];
        game.Tap("acceptBtn");
        game.Answer("meiyoubiandui");
        game.WaitForControl("refreshBtn");
        Assert.Single(game.Line.RequestsTo(ApiPaths.PVP_CANCEL_INVITER));
        Assert.Empty(game.Line.RequestsTo(ApiPaths.PVP_RESPONSE_INVITE_PVPSERVICE));
    });

    [Fact]
    public void TheLobbyBeginsWithTheDefaultTeam() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby", stop => stop.Arranged(draft =>
        {
            var teams = draft.Player.Teams;
            var place = teams.FindIndex(team => team.Kind == TeamKind.Pvp);
            // Gives the first Pvp team the number 2, so that a lobby which simply takes number 1
            // is found out. FindIndex returns -1 without such a team, and the indexing would then
            // throw.
            teams[place] = teams[place] with { Number = 2 };
        }));
        Assert.Equal(3, game.Find<PVPUI2v2StandbyUI>()!.teamItem.GetDataList().Count);

        game.Tap("editBtn");
        Assert.Equal((1, 2), (game.WaitFor<UnitTeamUI>().PanelIndex, game.Find<UnitTeamUI>()!.nowUnitPanel.nowPageIndex));
    });

    // The hours count from the beginning of Sunday. The camps' week ends at 22.
    [Theory]
    [InlineData(23)]
    [InlineData(40)]
    public void TheCampsResultIsShownOnceAtTheNextLogin(int hour) => Journey.Play(game =>
    {
        var now = game.Server.Now.ToOffset(TimeSpan.FromHours(9));
        var sunday = new DateTimeOffset(now.Date.AddDays(7 - (int)now.DayOfWeek), now.Offset);
        // The camp and the win must fall into the week that is ending, so they are entered an hour
        // before it closes.
        game.Server.Now = sunday.AddHours(21);
        game.Install(game.Server.Prepare(Prepared.MidGame, draft =>
        {
            draft.Get<Camps>().Choose(draft.Player, Camp.White);
            draft.Get<PvpRecords>().Record(draft.Player, MatchResult.Won);
        }));
        game.Server.Now = sunday.AddHours(hour);

        game.LogIn();
        // Hour 23 is still Sunday, but hour 40 is Monday at 16:00. The new day puts its own page
        // and cards before the result.
        if (hour > 24)
        {
            game.Tap("CommonWebView/btnClose");
            game.PutAwayBonusCards();
        }

        game.WaitForText("白組の勝ち");
        // One win for white and none for red makes the share 100%.
        Assert.True(game.Shows("200") && game.Find<ArenaRWBar>()!.wTxt.Value == "100%");
        game.Tap("enterBtn");
        game.Wait(4);
        Assert.True(game.CanTap("BattleBtn"));
    });
}
