/*
 * Checks how players come together before a live match: the search for a rival, a partner or an
 * opposing pair, invitations and their answers, and the lobby lists that show who is free. The
 * usual path to a match of pairs is FindPartner, or Invite and Accept, and then FindRivals. Wait
 * moves the server's time on, so that searches and invitations run out or are filled by
 * townspeople. Heard and TakePushes hand over what has arrived and clear it, so tests also call
 * them between steps to drop earlier messages.
 */
using System.Text.Json.Nodes;
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>Finding opponents and partners for a live match, and inviting them.</summary>
public sealed class MatchingTests() : PvpTest(Townspeople.Still)
{
    [Theory]
    [InlineData(1, 32)]
    [InlineData(2, 40)]
    [InlineData(3, 48)]
    public void AloneOneGetsATownspersonOfTheChosenStrengthWithAsManyUnits(int hard, int level)
    {
        Me.FindRival(hard, Me.Team(units: 2));
        // Nothing at 2.9 seconds and a rival at 3.1: a player who is alone is given a townsperson
        // after about three seconds.
        Wait(2.9);
        Assert.Empty(Me.Heard());
        Wait(0.2);

        Assert.Equal(["RivalFound"], Me.Heard());
        var units = Me.Rivals.Single()["unit_data"]!.AsArray();
        Assert.Equal([1, 0], units.Select(unit => (int)unit!["isLeader"]!));
        // Me has level 40, so the three cases aim at eight levels below, the same level and eight
        // above. With the tolerance of four, the easy case accepts 28 to 36.
        Assert.InRange((int)units[0]!["lv"]!, level - 4, level + 4);
        Assert.Equal(Presence.InDuel, StatusOf(Me.Id));
    }

    /// <summary>At noon, two townspeople have the player's level. The next weaker one is five levels below them.</summary>
    [Theory]
    [InlineData(1, 1, 4)]
    [InlineData(2, 9, 9)]
    [InlineData(3, 10, 14)]
    public void AnEasyRivalIsWeakerAndAHardOneStrongerEvenIfOthersAreNearer(int hard, int least, int most)
    {
        // Who is around depends on the time of day, so the clock is fixed to an hour at which the
        // levels are known.
        Server.Now = new DateTimeOffset(2026, 4, 2, 12, 0, 0, TimeSpan.FromHours(9));
        // At level 9 the two townspeople of the same level are the nearest. The easy case must
        // pass them over for level 4 or less, and the hard one must take at least level 10.
        Me = new Contender(Server, Sora, level: 9);
        // One match could meet the range by luck. Ten in a row also bring in other townspeople,
        // since the last rival is not met again at once.
        for (var match = 0; match < 10; match++)
        {
            Me.FindRival(hard);
            Wait(3.1);
            Me.Heard();
            Me.Withdraw();
            Assert.InRange((int)Me.Rivals.Single()["unit_data"]![0]!["lv"]!, least, most);
        }
    }

    [Fact]
    public void WhileAnotherPersonIsAroundTheTownspeopleWaitLongerAndThatPersonComesFirst()
    {
        var umi = Another();
        Me.FindRival();
        // Alone, Me would have had a townsperson after three seconds. With umi in the lobby the
        // search is still open at 14.
        Wait(14);
        // The two ask for different strengths and are matched all the same, because a person comes
        // before the wish for a strength.
        umi.FindRival(hard: 3);

        Assert.Equal(["RivalFound", "RivalFound"], [.. Me.Heard(), .. umi.Heard()]);
        Assert.Equal((umi.Id, Me.Id, Me.Key), ((int)Me.Rivals[0]["playerId"]!, (int)umi.Rivals[0]["playerId"]!, umi.Key));
        Assert.Empty(Seats.Lent);
    }

    [Theory]
    [InlineData("withdraws")]
    [InlineData("closes")]
    [InlineData("looks for a partner")]
    public void ASearchThatIsOverBringsNoMatch(string ending)
    {
        var umi = Another();
        Me.FindRival();
        // The search is sent twice, so that ending it must not leave a second entry behind for umi
        // to meet.
        Me.FindRival();
        if (ending == "withdraws") Me.Withdraw();
        else if (ending == "closes") Me.Pvp.Dispose();
        else Me.FindPartner();
        umi.FindRival();

        // No time has passed since umi's search, so a match here could only have come from the
        // search that is over.
        Assert.Empty(umi.Heard());
    }

    [Fact]
    public void APairWaitsUntilThereAreSeats()
    {
        // Me and three townspeople need three seats. With two, the pair must go on waiting instead
        // of starting a match that is short of players.
        Seats.Limit = 2;
        Me.FindPartner(units: 1);
        Wait(3.1);
        Me.FindRivals();
        Wait(60);
        Assert.Empty(Me.Heard());

        Seats.Limit = 3;
        Wait(0.2);
        Assert.Equal(["RivalsFound"], Me.Heard());
        var others = Me.Rivals.Append(Me.Partner).ToList();
        Assert.Equal(3, others.DistinctBy(team => (int)team["playerId"]!).Count());
        // Me searched with one unit, and the partner and both rivals are given as many.
        Assert.All(others, team => Assert.Single(team["unit_data"]!.AsArray()));
        // The first seat lent is the partner's, and its briefing must name Me as the one to play
        // with.
        Assert.Equal(Me.Id, (int)JsonNode.Parse(Seats.Lent[0].Briefing.Partner!)!["playerId"]!);
    }

    [Fact]
    public void AnInvitationThatIsAcceptedMakesAPairOnce()
    {
        var umi = Another();
        Assert.Equal(SUCCESS, Me.Invite(umi.Id));
        var push = umi.Main.TakePushes().Single();
        Assert.True(IsInvitation(push));
        Assert.Equal((Me.Id, "そら"), ((int)push["senderId"]!, (string)push["senderName"]!));
        // An open invitation from a person blocks others, even before it is answered.
        Assert.Equal(OtherIsBusy, Another("かぜ").Invite(umi.Id));

        // Accepting uses the invitation up, so the second answer finds nothing to accept and can't
        // make another pair.
        Assert.Equal([SUCCESS, OtherIsBusy], [umi.Accept(Me.Id), umi.Accept(Me.Id)]);
        Assert.Equal(["InvitationAccepted", "InvitationAccepted"], [.. Me.Heard(), .. umi.Heard()]);
        Assert.Equal((umi.Id, Me.Id), (Me.PartnerId, umi.PartnerId));
    }

    [Fact]
    public void APersonsInvitationTakesThePlaceOfATownspersons()
    {
        var umi = Another();
        Server.Change(umi.Id, Server.Get<Invitations>().InviteFromTown);
        var townsperson = (int)umi.Main.TakePushes().Single()["senderId"]!;
        Assert.Equal(SUCCESS, Me.Invite(umi.Id));

        var push = umi.Main.TakePushes().Single();
        Assert.Equal(Me.Id, (int)push["senderId"]!);
        // The townsperson whose invitation was pushed aside must be free again, not left waiting
        // for an answer.
        Assert.Equal(Presence.InLobby, StatusOf(townsperson));
        // The replaced invitation is tried first. Its refusal must leave the person's invitation
        // open for the second call.
        Assert.Equal([OtherIsBusy, SUCCESS], [umi.Accept(townsperson), umi.Accept(Me.Id)]);
    }

    /// <summary>Whoever looks free in the lists can be invited, and an invitation that is open stays open.</summary>
    [Theory]
    [InlineData("is free", Presence.InLobby, SUCCESS)]
    [InlineData("is invited by a townsperson", Presence.InLobby, SUCCESS)]
    [InlineData("is invited", Presence.Matching, OtherIsBusy)]
    [InlineData("has accepted", Presence.Matching, OtherIsBusy)]
    [InlineData("has invited", Presence.Inviting, OtherIsBusy)]
    public void TheListsShowWhoCanBeInvited(string state, int status, string code)
    {
        var umi = Another();
        var kaze = Another("かぜ");
        // As a friend, umi is the first entry of the friends list, whatever their state.
        Server.Do(() => Server.Get<Friendships>().Befriend(Me.Id, umi.Id));
        // This counts as free, because a person's invitation takes the place of a townsperson's.
        if (state == "is invited by a townsperson") Server.Change(umi.Id, Server.Get<Invitations>().InviteFromTown);
        if (state is "is invited" or "has accepted") kaze.Invite(umi.Id);
        if (state == "has accepted") umi.Accept(kaze.Id);
        if (state == "has invited") umi.Invite(kaze.Id);
        Wait(1);

        var friend = Me.Main.Ask(ApiPaths.PVP_FIND_FRIEND_LIST, new { list = LobbyList.Friends }).Answer["pvpFriends"]![0]!;
        Assert.Equal((status, code), ((int)friend["status"]!, Me.Invite(umi.Id)));
        // Me's refused attempt above must not have harmed the invitation that was already open.
        if (state == "is invited") Assert.Equal(SUCCESS, umi.Accept(kaze.Id));
        if (state == "has invited") Assert.Equal(SUCCESS, kaze.Accept(umi.Id));
    }

    [Fact]
    public void AnInvitationSentAgainIsNotJudgedAgainButByAServerThatHasForgottenIt()
    {
        var umi = Another();
        // The request is built once and kept, so that the very same message goes out three times.
        var invitation = BareClient.Request(
            ApiPaths.PVP_INVITER_FRIEND, new { inviterId = Me.Id, inviteeId = umi.Id, pbm = Me.Team().ToJsonString() });
        Assert.Equal(SUCCESS, Me.Main.Ask(invitation).Code);
        Me.Pvp.Tell(ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE, new { inviterId = Me.Id });
        Assert.Equal(SUCCESS, umi.Accept(Me.Id));
        // By now umi has accepted, so a new invitation would be refused. The repeated one gets its
        // old answer and sends no second push.
        Assert.Equal(SUCCESS, Me.Main.Ask(invitation).Code);
        Assert.Single(umi.Main.TakePushes());

        Server.Restart();
        LogInAgain();
        var back = new BareClient(Server);
        back.LogIn(umi.Id, umi.Main.AccountCode);
        // Only the effect of creating the contender is wanted: it puts umi back in the lobby,
        // where an invitation can be received.
        _ = new Contender(Server, back);
        // The restarted server doesn't know the request. It judges it afresh, and umi gets a push
        // again.
        Assert.Equal(SUCCESS, Sora.Ask(invitation).Code);
        Assert.Single(back.TakePushes());
    }

    [Theory]
    [InlineData("refuses")]
    [InlineData("closes the lobby")]
    [InlineData("quits")]
    [InlineData("searches")]
    [InlineData("sleeps")]
    public void AnInviteeNeverLeavesTheInviterWaiting(string deed)
    {
        var umi = Another();
        Me.Invite(umi.Id);
        if (deed == "refuses") umi.Pvp.Ask(ApiPaths.PVP_CANCEL_INVITER, new { inviterId = Me.Id, inviteeId = umi.Id });
        if (deed == "closes the lobby") umi.Report(Presence.Online);
        if (deed == "quits") umi.Main.Dispose();
        if (deed == "searches") umi.FindRival();
        // A silent invitee has about 30 seconds to answer, and one whose line is lost about 10. A
        // refusal, leaving the lobby or a search of their own ends the invitation at once.
        Wait(deed switch { "sleeps" => 31, "quits" => 10.1, _ => 0.1 });

        Assert.Equal(["InvitationCancelled"], Me.Heard());
    }

    [Theory]
    [InlineData("withdraws")]
    [InlineData("is back in the lobby")]
    [InlineData("is not answered")]
    public void AnInviteeHearsOnTheLineOfTheInvitationThatItIsOver(string inviter)
    {
        var umi = Another();
        Me.Invite(umi.Id);
        Wait(1);
        Assert.NotNull(umi.Main.TakePushes().Single()["content"]);
        if (inviter == "withdraws") Me.Withdraw();
        if (inviter == "is back in the lobby") Me.Report(Presence.InLobby);
        // One second has passed already, so 30 more bring the unanswered invitation to 31 seconds,
        // past its limit.
        Wait(inviter == "is not answered" ? 30 : 0.1);

        // An invitation without a content takes back the earlier one.
        var push = umi.Main.TakePushes().Single();
        Assert.True(IsInvitation(push));
        Assert.Equal((Me.Id, null), ((int)push["senderId"]!, push["content"]));
        Assert.Equal(OtherIsBusy, umi.Accept(Me.Id));
        // The withdrawn invitation must also leave umi free, so that somebody else can invite them
        // straight away.
        Assert.Equal(SUCCESS, Another("かぜ").Invite(umi.Id));
    }

    [Fact]
    public void EachMatchIsOneCampAgainstTheOtherAndNobodyIsMetTwiceRunning()
    {
        Change(player => Server.Get<Camps>().Choose(player, Camp.Red));
        List<int> before = [];
        for (var match = 0; match < 8; match++)
        {
            Me.FindPartner();
            Wait(3.1);
            Me.FindRivals();
            Wait(3.1);
            Me.Heard();
            // The partner comes first and the rivals after, which is the order of the camps
            // expected below: Red, then White twice.
            List<int> met = [Me.PartnerId, .. Me.Rivals.Select(team => (int)team["playerId"]!)];
            Me.Withdraw();

            Assert.Equal([Camp.Red, Camp.White, Camp.White], met.Select(Server.Get<Camps>().Of));
            // Only the match just before is compared, so somebody may come back after a pause of
            // one match. In the first round the list is empty and the check passes by itself.
            Assert.Empty(met.Intersect(before));
            before = met;
        }
    }

    [Fact]
    public void ATownspersonJoinsTheCampOfTheOneWhoAcceptsAndNotByInviting()
    {
        // Empties the camps, so that the inviting townsperson surely has none and can only get one
        // through the acceptance.
        Server.Do(() => Server.Get<Database>().Execute("DELETE FROM camps"));
        Change(player => Server.Get<Camps>().Choose(player, Camp.Red));
        // Drops earlier pushes, so that the invitation found below is the one made here.
        Me.Main.TakePushes();
        Change(Server.Get<Invitations>().InviteFromTown);
        var inviterId = (int)Me.Main.TakePushes().Single(IsInvitation)["senderId"]!;
        Assert.Equal(Camp.None, Server.Get<Camps>().Of(inviterId));

        Me.Accept(inviterId);
        Assert.Equal(Camp.Red, Server.Get<Camps>().Of(inviterId));
        Assert.Equal(["InvitationAccepted"], Me.Heard());
    }

    [Fact]
    public void TwoPersonsOfDifferentCampsBecomeRivals()
    {
        var umi = Another();
        Change(player => Server.Get<Camps>().Choose(player, Camp.Red));
        Server.Change(umi.Id, player => Server.Get<Camps>().Choose(player, Camp.White));
        Me.FindPartner();
        umi.FindPartner();
        // Partners are of one camp, so Me and umi are not paired with each other. Each is given a
        // townsperson in these three seconds.
        Wait(3.1);
        Me.FindRivals();
        umi.FindRivals();
        // A tenth of a second is too short for townspeople to be called in, so the pairs must have
        // been matched with each other.
        Wait(0.1);

        Assert.Equal(["RivalsFound"], Me.Heard());
        Assert.Contains(umi.Id, Me.Rivals.Select(team => (int)team["playerId"]!));
    }

    [Theory]
    [InlineData("withdraws")]
    [InlineData("loses the line")]
    [InlineData("closes the lobby")]
    [InlineData("never gets ready")]
    public void APartnerNeverLeavesTheOtherWaiting(string deed)
    {
        var umi = Another();
        Me.FindPartner();
        umi.FindPartner();
        // Me is ready for rivals and umi is not, so the pair now depends on what umi does. Doing
        // nothing dissolves it within 46 seconds.
        Me.FindRivals();
        if (deed == "withdraws") umi.Withdraw();
        if (deed == "loses the line") umi.Pvp.Dispose();
        if (deed == "closes the lobby") umi.Report(Presence.Online);
        Wait(deed == "never gets ready" ? 46 : 0.1);

        Assert.Equal(["PairDissolved"], Me.Heard());
        // The search for rivals must have ended with the pair, or Me would be given a match in
        // this minute.
        Wait(60);
        Assert.Empty(Me.Heard());
    }

    /// <summary>Some townspeople have a habit of their own: they are always busy, never answer, or leave at once.</summary>
    [Theory]
    [InlineData("半額シール", OtherIsBusy, "", false)]
    [InlineData("ヨルナミ放送局", OtherIsBusy, "", false)]
    [InlineData("留守番電話", SUCCESS, "InvitationCancelled", false)]
    [InlineData("ソロ活中", SUCCESS, "InvitationCancelled", true)]
    [InlineData("三秒前", SUCCESS, "InvitationAccepted PairDissolved", true)]
    public void OnePersonMeetsEveryHabit(string name, string code, string pushes, bool apologises)
    {
        // The station never comes to the lobby, so another one is waited for.
        WaitUntilInLobby(name == "ヨルナミ放送局" ? "留守番電話" : name);
        Assert.Equal(code, Me.Invite(IdOf(name)));
        // Nine seconds are enough for an answer from those who give one. Those who never answer
        // are covered by the longer wait below.
        Wait(9);
        var heard = Me.Heard();
        // Only a pair can look for rivals. This step gives the partner who accepts and then leaves
        // the occasion to do so.
        if (heard is ["InvitationAccepted"]) Me.FindRivals();
        Wait(60);

        // The pushes of both waits are joined in order, so an acceptance followed by a break-up
        // reads "InvitationAccepted PairDissolved".
        Assert.Equal(pushes, string.Join(' ', heard.Concat(Me.Heard())));
        Assert.Equal(apologises, HasWritten(name));
    }

    [Fact]
    public void TheOneWhoseBatteryIsLowIsGoneTwentySecondsIntoTheMatch()
    {
        var id = WaitUntilInLobby("電池のこり1%");
        Me.Invite(id);
        Wait(8);
        Me.FindRivals();
        Wait(3.1);
        Me.Heard();
        Begin(Me);
        // Begin has already let 0.1 seconds pass, so the match is 19.6 seconds old here and the
        // partner must still be in it.
        Wait(19.5);
        Assert.Empty(Me.Heard());
        Wait(41);

        // Other pushes may follow in the rest of the minute, so only the first is compared.
        Assert.Equal($"Escape {id}", Me.Heard()[0]);
        Assert.Equal((0, 1, 0), CountsOf(id));
        Assert.True(HasWritten("電池のこり1%"));
    }

    [Fact]
    public void TheListsShowFriendsGuildMatesThoseWhoWaitAndThoseMetBefore()
    {
        var umi = Another();
        var friend = IdOf("豆腐屋の朝");
        var mate = IdOf("みかん");
        Server.Do(() => Server.Get<Friendships>().Befriend(Me.Id, friend));
        Change(player => Server.Get<Guilds>().Join(player, Server.Get<Guilds>().GuildIdOf(mate)));

        // The game itself names those met before, so the text may hold gaps, the player's own id,
        // unknown numbers, letters and repeats. None of these may make the request fail.
        var lists = Me.Main.Ask(ApiPaths.PVP_FIND_FRIEND_LIST, new { players = $"{friend},,{Me.Id},77,x,{friend}," }).Answer;
        Assert.Equal([(friend, Presence.Offline)], Tiles("pvpFriends"));
        Assert.Contains(mate, Tiles("pvpSociatyMember").Select(tile => tile.Id));
        Assert.DoesNotContain(Me.Id, Tiles("pvpSociatyMember").Select(tile => tile.Id));

        // First those who wait, the persons before the townspeople, and last those met before.
        var others = Tiles("pvpSpecial");
        // The friend was named twice but may appear only as the last tile: the check below wants
        // everybody before it in the lobby, and the friend is offline.
        Assert.Equal(((umi.Id, Presence.InLobby), (friend, Presence.Offline)), (others[0], others[^1]));
        Assert.All(others[..^1], tile => Assert.Equal(Presence.InLobby, tile.Status));
        Assert.InRange(others.Count, 10, 22);
        // Asking for a single list must leave the other tables out of the answer altogether, not
        // send them empty.
        var oneTable = Me.Main.Ask(ApiPaths.PVP_FIND_FRIEND_LIST, new { list = 1 }).Answer.AsObject();
        Assert.Equal(["code", "pvpFriends"], oneTable.Select(entry => entry.Key));

        List<(int Id, int Status)> Tiles(string key) =>
            [.. lists[key]!.AsArray().Select(tile => ((int)tile!["playerId"]!, (int)tile["status"]!))];
    }

    [Fact]
    public void ATileHasTheMatchesOfThisWeek()
    {
        MatchResult[] week =
        [
            MatchResult.Won, MatchResult.Won, MatchResult.Won, MatchResult.Lost, MatchResult.Left, MatchResult.Drawn,
        ];
        // Leaving counts as a defeat, so three victories, one defeat, one exit and one draw give
        // (3, 2, 1).
        Server.Change(IdOf("ミケ"), player => Array.ForEach(week, result => Server.Get<PvpRecords>().Record(player, result)));
        Assert.Equal((3, 2, 1), Counts());
        Server.Now += TimeSpan.FromDays(7);
        Assert.Equal((0, 0, 0), Counts());

        (int?, int?, int?) Counts()
        {
            // Naming ミケ as somebody met before puts them among the tiles even when they are not in
            // the lobby.
            var others = Me.Main.Ask(ApiPaths.PVP_FIND_FRIEND_LIST, new { players = $"{IdOf("ミケ")}," }).Answer["pvpSpecial"]!;
            var tile = others.AsArray().Single(each => (string?)each!["name"] == "ミケ")!;
            // The nullable casts turn a missing count into null, which then fails the comparison
            // with the expected numbers.
            return ((int?)tile["cycleWins"], (int?)tile["cycleDefeats"], (int?)tile["cycleDraw"]);
        }
    }

    [Fact]
    public void TheDetailHasAnotherPlayersRecordAndTeam()
    {
        // Books a victory for ミケ and none for Me, so a 1 in the detail can only come from the
        // record of the player asked for.
        Server.Change(IdOf("ミケ"), player => Server.Get<PvpRecords>().Record(player, MatchResult.Won));
        var answer = Me.Main.Ask(ApiPaths.PVP_REQUEST_FRIEND_TEAM_MSG, new { playerId = IdOf("ミケ") }).Answer;

        var detail = answer["playerPvpDetail"]!;
        Assert.Equal(("ミケ", 1), ((string)detail["name"]!, (int)detail["cycleWins"]!));
        Assert.Equal([49, 49, 49], answer["unitTeam"]!["details"]!.AsArray().Select(member => (int)member!["lv"]!));
    }

    /// <summary>
    /// Asks the server directly and not through a list, so it works for townspeople and persons
    /// alike.
    /// </summary>
    private int StatusOf(int playerId) => Server.Get<Presence>().StatusOf(playerId);

    // Lets time pass until a townsperson has come to the lobby.
    // Returns their id.
    private int WaitUntilInLobby(string name)
    {
        // The clock jumps six hours at a time, which tries different times of the day. The name
        // must belong to somebody who comes to the lobby at one of them, as nothing else ends the
        // loop.
        var id = IdOf(name);
        while (StatusOf(id) != Presence.InLobby) Server.Now += TimeSpan.FromHours(6);
        return id;
    }

    // Whether that townsperson has sent the player a private line.
    private bool HasWritten(string name) =>
        Me.Main.Ask(ApiPaths.CHAT_PRIVATE_LIST).Answer.ToJsonString().Contains($":{IdOf(name)},");
}
