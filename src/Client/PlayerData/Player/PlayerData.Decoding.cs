using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class PlayerData
{
    private const long LongAgo = 10; // In milliseconds since 1970.

    /// <summary>
    /// Reads the "playerMsg" of an update block, which describes the player who is logged in. This object becomes their record in
    /// <see cref="DataManage.playerData"/>, and the screens are told of the change.
    /// </summary>
    public void ReadData(JsonObject playerMsg)
    {
        // A malformed message throws an exception here, on a spare object. Otherwise it would first change half of this object.
        new PlayerData().Decode(playerMsg);

        // A message with a rank that isn't in the table is malformed too. In that case, Require throws the exception.
        var areRanksLoaded = MasterDataManage.GetHashtable<MPlayerRank>() is not null;
        if (areRanksLoaded && playerMsg.ContainsKey("rank")) MasterDataManage.Require<MPlayerRank>(playerMsg.Int("rank", 0));

        var energyBefore = (missionEn, arenaEn);

        // Before the first update, the rank is 0. A new player must not seem to have risen from there to rank 1.
        int rankBefore = Math.Max(rank, 1);

        // From now on, setting a property such as the rank raises events.
        isOfLoggedInPlayer = true;
        Decode(playerMsg);
        PresentBoxManager.GetInstance().NoteUpdate(hasRankRisen: rankBefore < rank);
        Store.playerData = this;
        if (energyBefore != (missionEn, arenaEn) && Store.systemInfoData is not null)
            Store.UpdateLocalNotification();

        // This creates the gacha's manager, which has to listen before the first update is announced.
        GachaManager.GetInstance();
        EngineEventManager.Post(EngineEventType.PLAYERDATA_UPDATEED, this);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnPlayerDataUpdate, this);
    }

    /// <summary>Reads the server's record of a player. Most properties whose keys are missing keep their values.</summary>
    public void Decode(JsonObject playerMsg)
    {
        DecodeStanding(playerMsg);
        DecodeProfile(playerMsg);
        DecodeTutorial(playerMsg);
        DecodeHoldings(playerMsg);
        DecodeDailyLife(playerMsg);
        DecodeContests(playerMsg);
    }

    private void DecodeStanding(JsonObject msg)
    {
        playerId = msg.IntOrKept("playerId", playerId);
        platform = msg.IntOrKept("platform", platform);
        name = msg.TextOrKept("name", name);
        rank = msg.IntOrKept("rank", rank);
        experience = msg.IntOrKept("experience", experience);
        type = msg.IntOrKept("type", type);
        coin = msg.IntOrKept("totalCoin", coin);
        gold = msg.IntOrKept("gold", gold);
        missionEn = msg.IntOrKept("missionEn", missionEn);
        arenaEn = msg.IntOrKept("arenaEn", arenaEn);
        digEn = msg.IntOrKept("digEn", digEn);
        gvgEn = msg.IntOrKept("gvgEn", gvgEn);
    }

    private void DecodeProfile(JsonObject msg)
    {
        if (msg.Text("verificationCode", "") is { Length: > 0 } code) verificationCode = code;
        societyId = msg.IntOrKept("societyId", societyId);
        fansArtistId = msg.IntOrKept("fansArtistId", fansArtistId);
        deviceToken = msg.TextOrKept("deviceToken", deviceToken);
        gender = msg.IntOrKept("gender", gender);
        lastLogin = msg.LongOrKept("lastLogin", lastLogin);
        created = msg.LongOrKept("created", created);
        mainUnitId = msg.IntOrKept("mainUnitId", mainUnitId);
        snsIconUrl = msg.TextOrKept("snsIconUrl", snsIconUrl);
        snsType = msg.IntOrKept("snsType", snsType);
        motto = msg.TextOrKept("motto", motto);
        invitationCode = msg.TextOrKept("invitationCode", invitationCode);
        invitationCount = msg.IntOrKept("invitationCount", invitationCount);
        invitationRewardRecived = msg.IntOrKept("invitationRewardRecived", invitationRewardRecived);

        // This isn't kept: a player counts as offline unless the record says something else.
        status = (PlayerStatus)msg.IntOrKept("status", (int)PlayerStatus.OFFLINE);
    }

    private void DecodeTutorial(JsonObject msg)
    {
        tutorialStep = msg.IntOrKept("tutorialStep", tutorialStep);
        tutorialFriendlyStep = msg.IntOrKept("guideTutorialStep", tutorialFriendlyStep);
        tutorialInfo = msg.TextOrKept("tutorialInfo", tutorialInfo);
        tutorialEndTime = msg.LongOrKept("tutorialEndTime", tutorialEndTime);
        isReceiveTutorial = msg.IntOrKept("isReceiveTutorial", isReceiveTutorial ? 1 : 0) == 1;
    }

    private void DecodeHoldings(JsonObject msg)
    {
        redwhiteCoin = msg.IntOrKept("redwhiteCoin", redwhiteCoin);
        freeCoin = msg.IntOrKept("freeCoin", freeCoin);
        beginnerGachaCount = msg.IntOrKept("beginnerGachaCount", beginnerGachaCount);
        hasTreat = msg.IntOrKept("hasTreat", hasTreat ? 1 : 0) == 1;
        winPt = msg.IntOrKept("winPt", winPt);
        gachaPt = msg.IntOrKept("gachaPt", gachaPt);
        ticketPlatinum = msg.IntOrKept("ticketPlatinum", ticketPlatinum);
        ticketRed = msg.IntOrKept("ticketRed", ticketRed);
        ticketBlue = msg.IntOrKept("ticketBlue", ticketBlue);
        ticketGreen = msg.IntOrKept("ticketGreen", ticketGreen);
        ticketWhite = msg.IntOrKept("ticketWhite", ticketWhite);
        ticketBlack = msg.IntOrKept("ticketBlack", ticketBlack);
        expandedUnitGridTimes = msg.IntOrKept("expandedUnitGridTimes", expandedUnitGridTimes);
        expandedDiscGridTimes = msg.IntOrKept("expandedDiscGridTimes", expandedDiscGridTimes);
        _unitGridNum = msg.IntOrKept("unitGridNum", _unitGridNum);
    }

    private void DecodeDailyLife(JsonObject msg)
    {
        missionEnLastRecoveryTime = msg.LongOrKept("missionEnLastRecoveryTime", missionEnLastRecoveryTime);
        arenaEnLastRecoveryTime = msg.LongOrKept("arenaEnLastRecoveryTime", arenaEnLastRecoveryTime);
        digEnLastRecoveryTime = msg.LongOrKept("digEnLastRecoveryTime", digEnLastRecoveryTime);

        // The server counts the days from 1, and this property counts them from 0.
        loginBonusDailyCount = msg.IntOrKept("dailyLoginCount", loginBonusDailyCount + 1) - 1;
        loginBonusSpecialCount = msg.IntOrKept("specialLoginCount", loginBonusSpecialCount);
        loginBonusBeginCount = msg.IntOrKept("noviceLoginCount", loginBonusBeginCount);

        expIncreaseEnd = msg.LongOrKept("expIncreaseEnd", expIncreaseEnd);
        goldIncreaseEnd = msg.LongOrKept("goldIncreaseEnd", goldIncreaseEnd);

        // These three aren't kept. Without their keys there is no boost, and the player has taken no gift from the night stall.
        expIncreaseRate = msg.Float("expIncreaseRate", 1);
        goldIncreaseRate = msg.Float("goldIncreaseRate", 1);
        gaybarReceiveTime = msg.Long("gaybarReceiveTime", 0);
    }

    private void DecodeContests(JsonObject msg)
    {
        arenaData.Card = arenaData.Card with { Rank = rank };

        // A null in the message keeps the camp, as a missing key does. IntOrKept would turn the null into 0, the red camp.
        pvpRedWhite = msg.Int("pvpRedWhite", pvpRedWhite);
        colour = (EColourBattleType)pvpRedWhite;
        raidEn = msg.IntOrKept("raidBossEn", raidEn);

        // This isn't kept either: without its key, the last penlight counts as recovered long ago.
        raidBossEnLastRecoveryTime = msg.LongOrKept("raidBossEnLastRecoveryTime", LongAgo);
    }
}
