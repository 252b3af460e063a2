/*
 * Checks what the requests of player-versus-player matching look like on the wire and what their
 * replies do to the lobby. A theory looks up each entry of a table by its expected text, runs its
 * action and compares what the PvP connection received. The other tests make a request, have it
 * answered, and read the outcome from the lists of PVPUIManager, from the boxes, or from Diary,
 * where callbacks and listeners leave their marks. The friend list is asked for on the main
 * connection instead.
 */
namespace Yorunami.Client.Tests;

public sealed class PvpRequestTests : NetTest
{
    /// <summary>
    /// Goes out as "colour":-1 in the wires below.
    /// </summary>
    private const EColourBattleType NoCamp = EColourBattleType.UNKNOWN;

    /// <summary>
    /// The key is the expected text and the name of the case at once, so the order of parameters
    /// and the quotes count: findPlayerTo1vs1 sends its id as "7", the others as 7. The lambdas put
    /// off making a request until the test that looks it up runs. Without an invitation, isInvite
    /// is left out instead of being sent as 0.
    /// </summary>
    private static readonly Dictionary<string, Action> OnThePvpConnection = new()
    {
        ["""/PVP/findPlayerTo1vs1 {"playerId":"7","hard":3,"pbm":"T"}"""] = () => New<PvPFindRival>().Request(3, "T"),
        ["""/PVP/findPartnerTo2vs2Free {"playerId":7,"level":20,"colour":-1,"pbm":"T"}"""] =
            () => New<PVPFindFriend>().Request(7, 20, "T", NoCamp),
        ["""/PVP/cancelFindPartner {"playerId":7,"colour":-1}"""] = () => New<PVPBattleCancelFindPartner>().Request(7, NoCamp),
        ["""/PVP/findTeamTo2vs2Free {"playerIdOne":7,"playerIdTwo":8,"maxLevel":20,"colour":-1}"""] =
            () => New<PVPFindRivalTeam>().Request(7, 8, 20, isInvite: false, NoCamp),
        ["""/PVP/findTeamTo2vs2Free {"playerIdOne":7,"playerIdTwo":8,"maxLevel":20,"colour":-1,"isInvite":1}"""] =
            () => New<PVPFindRivalTeam>().Request(7, 8, 20, isInvite: true, NoCamp),
        ["""/PVP/invitePartnerTo2vs2 {"inviterId":7,"pbm":"T"}"""] = () => New<PVPInviterFriendToPVPServiceApi>().Request(7, "T"),
        ["""/PVP/responseInviteTo2vs2 {"inviterId":8,"inviteeId":7,"pbm":"T"}"""] =
            () => New<PVPResponseInviteToPVPServiceApi>().Request(8, 7, "T"),
        ["""/PVP/refuseTheInvitationTo2vs2 {"inviterId":8,"inviteeId":7}"""] = () => New<PVPCancelInviterApi>().Request(8, 7),
        ["""/PVP/sendBattleInstruct {"senderId":7,"redisKey":"R","battleInstruct":"C"}"""] =
            () => New<PVPSendCommand>().SendCommand(7, "R", "C"),
    };

    public static TheoryData<string> Wires => [.. OnThePvpConnection.Keys];

    private static PVPUIManager Lobby => PVPUIManager.GetInstance();

    [Theory, MemberData(nameof(Wires))]
    public void ARequestOfMatchingGoesOutOnThePVPConnection(string wire)
    {
        OnThePvpConnection[wire]();
        Settle();

        // Comparing the whole list also catches a request that is sent twice.
        Assert.Equal([wire], Pvp.Requests.Select(request => $"{request.Path} {request.Parameters.ToJsonString()}"));
        Assert.Empty(Main.Requests);
    }

    [Fact]
    public void TheReplyToACommandIsNotTakenForThatOfTheNextRequest()
    {
        New<PVPSendCommand>().SendCommand(7, "R", "C");
        Settle();
        New<PVPFindFriend>().Then(() => Diary.Add("granted")).Request(7, 20, "T", NoCamp);
        // The first reply belongs to the command and must leave Diary empty; the second belongs to
        // the search and grants it.
        foreach (var answers in new[] { 0, 1 })
        {
            Settle();
            Pvp.Reply();
            Settle();
            Assert.Equal(answers, Diary.Count);
        }
    }

    [Fact]
    public void AListReplyReplacesTheListsThatItHasWithThoseWhoWaitFirst()
    {
        Lobby.PVPGuildMemberDataList = [new PVPUserData()];
        Lobby.PVPOtherPlayerDataList = [new PVPUserData()];
        // Player 9 alone has status 0 and has to come first; the other nineteen share status 80
        // and must keep their order.
        var players = Enumerable.Range(1, 20).Select(id => Player(id, status: id == 9 ? 0 : 80));
        New<PVPFindFriendListApi>().Request(PVPFindFriendListApi.AllLists);
        ServerReplies($$"""{"pvpFriends":[{{string.Join(',', players)}}],"pvpSpecial":"none"}""");

        Assert.Equal(["playerId", "players"], Main.Requests.Single().Parameters.Select(parameter => parameter.Key));
        Assert.Equal([9, .. Enumerable.Range(1, 20).Where(id => id != 9)], Lobby.PVPFriendDataList.Select(each => each.playerId));
        // The reply has no guild list, so the old entry stays, while "none" in place of a list
        // leaves the other players empty.
        Assert.Equal((1, 0), (Lobby.PVPGuildMemberDataList.Count, Lobby.PVPOtherPlayerDataList.Count));
    }

    [Fact]
    public void ADetailWithoutATeamClearsTheOneBefore()
    {
        Listen(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, player => Diary.Add($"{((PVPUserData?)player)?.playerId}"));
        // Set beforehand, so that the null below proves a clearing.
        Lobby.friendTeamData = new UserUnitTeamData();
        New<PVPShowFriendTeamDataApi>().Request(8);
        ServerReplies($$"""{"playerPvpDetail":{{Player(8, status: 0)}},"unitTeam":null}""");

        Assert.Null(Lobby.friendTeamData);
        Assert.Equal(["8"], Diary);
    }

    [Theory]
    [InlineData("000", "granted")]
    [InlineData("551", "refused")]
    public void AnInvitationsReplyIsNeverABox(string code, string outcome)
    {
        New<PVPInviterFriendApi>().Then(() => Diary.Add("granted")).Refused(() => Diary.Add("refused")).Request(7, "ソラ", 8, "T");
        ServerReplies($$"""{"code":"{{code}}"}""");

        Assert.Equal([outcome], Diary);
        Assert.Empty(Boxes);
    }

    private static string Player(int id, int status) =>
        $$"""{"playerId":{{id}},"name":"n","rank":6,"gender":1,"status":{{status}}}""";
}
