/*
 * Checks single requests: the path and parameters they send, and what they make of their answers.
 * A table pairs each expected text with the action that produces it, and one theory sends them all
 * over the main connection. The other tests ask, call Settle, let Main or Lookup reply, and read
 * the result from Diary, the boxes, Cookies, Preferences or DataManage. Replies go to the requests
 * in the order of sending, so tests with two requests depend on the order of their calls.
 */
namespace Yorunami.Client.Tests;

public sealed class RequestTests : NetTest
{
    /// <summary>
    /// Each key is the path, a space and the JSON with its parameters in order. Absent values are
    /// part of the check: register with SNS type -1 leaves out snsType, snsId and iconUrl, while
    /// type 1 sends them, and bindSNS with player 0 sends no playerId. Ids go as text or as number
    /// depending on the request, and both forms must stay.
    /// </summary>
    private static readonly Dictionary<string, Action> Requests = new()
    {
        [$$"""/player/login {"verificationCode":"{{AccountCode}}","playerId":"7","isResumed":true}"""] =
            () => New<LoginAPI>().RequestLogin(),
        ["""/player/login {"verificationCode":"id","snsType":2}"""] =
            () => New<LoginAPI>().RequestLogin(SNSmanager.SnsLoginType.TWITTER, "id"),
        ["""/player/register {"name":"n","platform":2,"deviceToken":"D","gender":1}"""] =
            () => New<RegisterApi>().RequestRegister("n", 1, -1, "id", "url"),
        ["""/player/register {"name":"n","platform":2,"deviceToken":"D","gender":1,"snsType":1,"snsId":"id","iconUrl":"url"}"""] =
            () => New<RegisterApi>().RequestRegister("n", 1, 1, "id", "url"),
        ["""/player/bindSNS {"playerId":7,"snsType":0,"snsId":""}"""] = () => New<BindSNSApi>().Request(7, 0, "", "url"),
        ["""/player/bindSNS {"snsType":1,"snsId":"id"}"""] = () => New<BindSNSApi>().Request(0, 1, "id", "url"),
        ["""/player/deviceChangeVerify {"deviceToken":"D","leadCode":"c","leadPass":"p","queryFlag":true}"""] =
            () => New<DeviceChangeVerifyApi>().SendChangeVerify("c", "p", isCheckOnly: true),
        ["""/trading/sellDisc {"playerId":7,"discId":3}"""] = () => New<BattleResultDiscSaleApi>().Request(3),
        ["""/trading/sellDisc {"playerId":7,"discId":4}"""] = () => New<DiskSaleApi>().Request(4),
        ["""/trading/sellDiscs {"playerId":7,"discIds":"12,15,9"}"""] = () => New<DiskMultipleSaleApi>().Request("12,15,9"),
        ["""/unit/installDisc {"playerId":7,"discId":4,"slot":2,"unitId":9}"""] = () => New<DiskEmquipApi>().Request(4, 9, 2),
        ["""/unit/uninstallDisc {"playerId":7,"slot":2,"unitId":9}"""] = () => New<DiskTakeDownApi>().Request(9, 2),
        ["""/story/ready {"playerId":"7","questId":3,"units":"","difficulty":1}"""] =
            () => New<StartBattleApi>().Request(3, difficulty: 1, new BattleTeam([], [])),
        ["""/story/victory {"playerId":"7","deadMembers":"","allMembers":"","fitSkillNum":0}"""] =
            WinAQuest,
        ["""/dungeon/defeat {"playerId":"7","deadMembers":"1,3","allMembers":"1,3","killDetail":"1:0,3:99","fitSkillNum":0}"""] =
            LoseADungeon,
        ["""/payment/buyProductsForIos {"playerId":"7","platform":1,"receipt":"r"}"""] = CheckAReceipt,
    };

    public static TheoryData<string> SentForms => [.. Requests.Keys];

    [Theory]
    [MemberData(nameof(SentForms))]
    public void ParametersTravelInTheirOrderAndForm(string form)
    {
        Requests[form]();
        Settle();

        var sent = Assert.Single(Main.Requests);
        // The device's id differs from the "D" in the keys, so it is replaced after the text has
        // been put together.
        Assert.Equal(form, $"{sent.Path} {sent.Parameters.ToJsonString()}".Replace(Device.Id, "D"));
    }

    /// <summary>
    /// An address needs a host and a numeric port; otherwise the box for a server failure shows. A
    /// code in the answer is named by its own box.
    /// </summary>
    [Theory]
    [InlineData("""{"host":"10.0.0.1","port":"4000"}""", "10.0.0.1:4000")]
    [InlineData("""{"host":"10.0.0.1","port":"soon"}""", ApiInfoCode.ServerFailure)]
    [InlineData("""{"port":"4000"}""", ApiInfoCode.ServerFailure)]
    [InlineData("""{"code":"900"}""", ApiInfoCode.NotOffered)]
    public void TheServiceAddressIsTakenOrABoxShows(string answer, string expected)
    {
        SceneConstant.UIContainer.Ask<GetServiceIp>(request => request.Request())
            .Then(() => Diary.Add($"{ServiceConfigUtil.mainServiceItem}"));
        Settle();
        Lookup.Reply(answer);
        Settle();

        // Joining both lists proves that exactly one of the two outcomes happened.
        Assert.Equal([expected], Diary.Concat(BoxTexts));
    }

    /// <summary>
    /// A missing debutPerson leaves an empty name, hence the two spaces in "s  5 0", and a missing
    /// gaybarId counts as 0. When novraReceive is null there is no gift, even though the item is
    /// described.
    /// </summary>
    [Theory]
    [InlineData("""{"gaybar":{"novraReceive":"s","debutPerson":"n","resType":64,"mId":0,"count":5,"gaybarId":2}}""", "s n 5 2")]
    [InlineData("""{"gaybar":{"novraReceive":"s","resType":64,"mId":0,"count":5}}""", "s  5 0")]
    [InlineData("""{"gaybar":{"novraReceive":null,"resType":64,"mId":0,"count":5}}""", "none")]
    public void TheStallNamesAGiftOnlyWithAScene(string answer, string expected)
    {
        DataManage.GetInstance().playerData ??= new PlayerData();
        SceneConstant.UIContainer.Ask<GaybarGetNovraNameApi>(query => query.Request()).Then(answer => Diary.Add(
            answer.Gift is { } gift ? $"{gift.novraName} {gift.roleName} {gift.item.count} {gift.gaybarId}" : "none"));
        Settle();
        Main.Reply(answer);
        Settle();

        Assert.Equal([expected], Diary);
    }

    [Fact]
    public void AQuestsRewardIsReadByItsThreeKeys()
    {
        var reward = new QuestRewardData();
        reward.Decode(new() { ["type"] = 30, ["mId"] = 30001, ["num"] = 2 });
        Assert.Equal((30, 30001, 2), (reward.type, reward.mId, reward.num));
    }

    /// <summary>
    /// The first refusal, 098, answers the SNS login and counts as success with the state REGISTER.
    /// The second, 099, answers the login with the own account, which is kept until the player
    /// confirms the box.
    /// </summary>
    [Fact]
    public void ALoginWithoutAnSNSPlayerLeadsToRegistrationAndAMovedAccountIsDroppedOnOK()
    {
        SceneConstant.UIContainer.Ask<LoginAPI>(login => login.RequestLogin(SNSmanager.SnsLoginType.FB, "id"))
            .Then(() => Diary.Add($"{SNSmanager.GetInstance().SnsState}"));
        New<LoginAPI>().RequestLogin();
        Settle();
        Main.Refuse("098");
        Main.Refuse("099");
        Settle();

        Assert.Equal(["REGISTER"], Diary);
        // Checked before the box is confirmed: the account must still be there, and the login must
        // not pass for a success.
        Assert.False(Cookies.GetInstance().IsNewUser() || NoReturnSendServiceAPI.isLoginSuccess);
        Assert.Single(Boxes).enterCallBack!();
        Assert.True(Cookies.GetInstance().IsNewUser());
    }

    [Fact]
    public void OnlyTheMainTutorialStepIsCached()
    {
        New<SetTutorialStepApi>().SetTutorialStep(999);
        New<SetTutorialStepApi>().SetFriendlyTutorialStep(511);

        // Step 511 was set later and must not overwrite 999. There is no Settle, so the caching
        // cannot wait for a reply.
        Assert.Equal("999", Cookies.GetInstance().GetUserLocalCacheByName("isTutorial"));
    }

    /// <summary>
    /// The rank of 40 must land in otherPlayerData. An energy event or a stored PlayerRank would
    /// mean that the player's own data had been changed.
    /// </summary>
    [Fact]
    public void ThePlayerOfAnSNSAccountIsReadWithoutTouchingTheOwnOne()
    {
        Note(EngineEventType.PLAYER_UPDATE_ENERGY);
        New<CheckSNSApi>().Request(1, "id");
        New<CheckSNSApi>().Request(1, "nobody");
        Settle();
        Main.Reply("""{"playerMsg":{"playerId":8,"rank":40,"missionEn":3}}""");
        Settle();
        Assert.Equal(40, DataManage.GetInstance().otherPlayerData!.rank);
        Assert.True(Diary.Count == 0 && !Preferences.Has("PlayerRank"));

        // The empty answer to the second query has to remove the player found by the first.
        Main.Reply();
        Settle();
        Assert.Null(DataManage.GetInstance().otherPlayerData);
    }

    /// <summary>
    /// Diary and box texts are joined, so an additional box would break the comparison.
    /// </summary>
    [Fact]
    public void ARefusedRevivalIsToldToItsCallerAndNotToThePlayer()
    {
        SceneConstant.UIContainer.Ask<BattleReliveApi>(revival => revival.BattleRelive())
            .Then(() => Diary.Add("revived")).Refused(revival => Diary.Add($"refused with {revival.Code}"));
        Settle();
        Main.Refuse("910");
        Settle();

        Assert.Equal(["refused with 910"], Diary.Concat(BoxTexts));
    }

    [Fact]
    public void AResultThatAnEarlierVersionHasKeptIsStillHandedIn()
    {
        // Written straight into the preferences in the older form, with the path among the
        // parameters. On sending, the path is taken out and the rest keeps its order.
        Preferences.SetText(
            "FightResultApi7", """{"path":"/raidBoss/victory","fight":"12","battleResult":1,"damageAmount":50}""");
        FightResultApi.HandIn();
        Settle();
        Assert.Equal(
            """/raidBoss/victory {"fight":"12","battleResult":1,"damageAmount":50}""",
            $"{Main.Requests[0].Path} {Main.Requests[0].Parameters.ToJsonString()}");
        // After a full disk the result stays kept for another attempt; after NoBattle there is
        // nothing left to hand it to, and it is dropped.
        Main.Refuse(ApiInfoCode.DiskFull);
        Settle();
        Assert.NotEmpty(FightResult.Kept);

        FightResultApi.HandIn();
        Settle();
        Main.Refuse(ApiInfoCode.NoBattle);
        Settle();
        Assert.Empty(FightResult.Kept);
    }

    private static void CheckAReceipt()
    {
        New<PaymentCheckApi>().SendIOSProductInfo("r");
    }

    /// <summary>
    /// No members are set, so both member lists in the expected text are empty.
    /// </summary>
    private static void WinAQuest() =>
        New<BattleResultAPI>().BattleResultWinRequest(new ChosenStoryQuest(new MQuest(), IsNew: false));

    /// <summary>
    /// Fills the shared BattleData. Each kill gives its first two numbers to killDetail, (1, 0) and
    /// (3, 99) becoming "1:0,3:99"; the third does not appear in the request.
    /// </summary>
    private static void LoseADungeon()
    {
        BattleData.GetInstance().deadMembers = BattleData.GetInstance().allMembers = [1, 3];
        BattleData.GetInstance().battleKillEnemys.AddRange([new(1, 0, 601001), new(3, 99, 608005)]);
        New<BattleResultAPI>().BattleResultLostRequest(
            new ChosenDungeonQuest(new DungeonQuest(), new DungeonItemData(), IsNew: false));
    }
}
