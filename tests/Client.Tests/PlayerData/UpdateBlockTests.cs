/*
 * Checks how a block of server data is merged into the player's stored state. Update hands a block
 * to the client, which applies its sections in an order of its own, raises events on the way and
 * leaves the result in Store, Player and a few managers. A malformed section or record is reported
 * by name and the earlier state is kept, while the rest of the block still counts. The helpers at
 * the end build records in the server's text formats.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

public sealed class UpdateBlockTests : PlayerTest
{
    public UpdateBlockTests() => LogIn();

    [Fact]
    public void ListenersHearOfEachSectionInTurnAndSeeTheLaterOnesUnchanged()
    {
        Update(new { playerUnits = new[] { "1^^0^1^1001^^" } });
        // This is the order in which the events must come, whatever the order of the sections in
        // the block. The block below puts arenaLog first and playerMsg last to prove it.
        string[] order =
        [
            "PLAYERDATA_UPDATEED", "mypage_playermsg_update", "friend_my_apply_list_update", "friend_searched_list_update",
            "box_update_msg_num", "friend_list_update", "arena_refresh_arena_data",
        ];
        var heard = new List<(string, int Units, int Mails)>();
        // Each listener notes the unit and mail counts at the moment it is called, which shows how
        // much of the block has been applied by then.
        Array.ForEach(order, name => Listen(name, _ => heard.Add((name, Store.unitList.Count, Store.mailNum))));

        Update(new
        {
            arenaLog = new { arenaClass = 3 },
            unitTeams = new[] { Team(1, TeamData.Arena, unitId: 2), Team(2, type: 4, unitId: 1) },
            playerUnits = new[] { "1^^0^1^1001^^", "2^^0^1^1001^^" },
            playerFriends = new[] { Friend(8, helpedAt: 0) },
            sysMessagesBox = new[] { Mail(1, 0, 48) },
            searchPlayers = (string?)null,
            sentApplications = Array.Empty<string>(),
            playerMsg = new { gold = 5 },
        });

        // The mail count changes from 0 to 1 at the fifth event and the unit count from 1 to 2 at
        // the seventh. A null searchPlayers and an empty sentApplications do not keep any listed
        // event from coming.
        Assert.Equal(order.Select((name, i) => (name, i < 6 ? 1 : 2, i < 4 ? 0 : 1)), heard);
        // Unit 1 came with the first list the client received, which marks nothing as new; unit 2
        // was added later.
        Assert.Equal([false, true], Store.unitList.Select(unit => unit.isNew));
        Assert.True(NewIconManager.GetInstance().UnitIsNew);
        Assert.Equal((3, 2), (Player.arenaData.arenaClass, Player.arenaData.mainUnit!.unitId));
        Assert.Single(UnitTeamManager.GetInstance().AllTeams);
    }

    [Fact]
    public void ANewUnitStaysNewUntilItIsSeen()
    {
        const string First = "1^^0^1^1001^^", Second = "2^^0^1^1001^^", Third = "3^^0^1^1001^^";
        Update(new { playerUnits = new[] { First } });
        Update(new { playerUnits = new[] { First, Second } });
        Update(new { playerUnits = new[] { First, Second, Third } });
        // The mark outlives further updates: unit 2 is still new although the third list was not
        // the first to contain it.
        Assert.Equal([false, true, true], Store.unitList.Select(unit => unit.isNew));

        // Seeing unit 2 clears its mark alone, and the next list does not set it again.
        Store.ClearUnitNewState(2);
        Update(new { playerUnits = new[] { First, Second, Third } });
        Assert.Equal([false, false, true], Store.unitList.Select(unit => unit.isNew));
    }

    [Theory]
    [InlineData("""{"playerUnits":["1^^x^1^1001^^","3^^0^1^1001^^"]}""", "UserUnitData 1", "1,3")]
    [InlineData("""{"playerUnits":["1^^0^1^1001^^","2^^0"]}""", "UserUnitData 2", "1")]
    [InlineData("""{"playerUnits":["1^^0^1^1001^^",null]}""", "playerUnits", "1")]
    [InlineData("""{"playerUnits":["x^^0^1^1001^^","3^^0^1^1001^^"]}""", "UserUnitData x", "1,3")]
    [InlineData("""{"playerDiscs":[null]}""", "playerDiscs", "1")]
    [InlineData("""{"playerMsg":{"gold":1,"rank":77}}""", "MPlayerRank 77", "1")]
    [InlineData("""{"playerUnits":"none"}""", "playerUnits", "1")]
    [InlineData("""{"playerDiscs":["4^301"]}""", "DiscData 4", "1")]
    [InlineData("""{"sysMessagesBox":["5^0^a^b^0^soon^^0^0^0"]}""", "MailData 5", "1")]
    [InlineData("""{"unitTeams":[{"teamId":6}]}""", "UserUnitTeamData 6", "1")]
    [InlineData("""{"playerMsg":{"gold":1,"raidBossEn":"many"}}""", "playerMsg", "1")]
    [InlineData("""{"society":{"societyId":1}}""", "society", "1")]
    [InlineData("""{"npcBattleProcess":[{"type":0,"mQuestId":"x"}]}""", "npcBattleProcess", "1")]
    public void SomethingMalformedIsNamedAndLosesNothing(string block, string named, string unitIds)
    {
        // This good state comes first, so that a loss caused by the damaged block would show.
        Update(new
        {
            playerMsg = new { gold = 99 },
            playerUnits = new[] { "1^^0^1^1001^^" },
            playerDiscs = new[] { "4^301^^^" },
            sysMessagesBox = new[] { Mail(5, 0, 48) },
            unitTeams = new[] { Team(6, TeamData.Quest, unitId: 1) },
            npcBattleProcess = new[] { new { type = 0, mQuestId = 110101 } },
        });
        var bad = JsonNode.Parse(block)!.AsObject();
        // A sound section travels in the same block, to prove that the damage does not stop the
        // others.
        bad["gameMusics"] = new JsonArray(new JsonObject { ["musicId"] = "last" });

        Update(bad);

        AssertComplaint(named);
        Assert.Equal(unitIds, string.Join(',', Store.unitList.Select(unit => unit.unitId)));
        Assert.Equal(
            (99, 1, 1, 110101),
            (Player.gold, Store.discList.Count, Store.mailNum, Store.npcBattleProcess!.normalProcess!.mQuestId));
        Assert.True(UnitTeamManager.GetInstance().IsExistAll(1));
        Assert.Equal("last", Assert.Single(Store.musicData.RecommendList).trackId);
    }

    [Fact]
    public void ABlockWithAFailureCodeChangesNothing()
    {
        // The code here is the number 0, which is not the text 000 that stands for success, so the
        // block is refused.
        Update(new { code = 0, playmentDegree = 5 });

        Assert.Equal((0, "UpdateInfo api code!=‘000’"), (Store.paymentDegree, Assert.Single(Boxes).msg));
    }

    [Fact]
    public void MailsAboutToExpireLeadAndATakenMailStaysGone()
    {
        Update(new
        {
            playerMessageBox = new[] { Mail(1, sentAt: 1, hoursLeft: 25), Mail(2, sentAt: 9, hoursLeft: 23.9) },
            sysMessagesBox = new[] { Mail(1, sentAt: 2, hoursLeft: 90), Mail(4, sentAt: 0, hoursLeft: -1) },
        });
        // Mails with less than a day left lead, the one nearest its end first: 4 at -1 hour, then
        // 2 at 23.9. The others follow with the newest first, so the one sent at 2 precedes the
        // one sent at 1, even though it has longer to live.
        Assert.Equal([(4, 0), (2, 1), (1, 0), (1, 1)], Mails());

        // System and player mails count their ids separately, so the list type is needed to remove
        // only one of the two mails with id 1.
        Store.DelMailData(1, MailData.PlayerList);
        Update(new { });
        Assert.Equal([(4, 0), (2, 1), (1, 0)], Mails());

        static IEnumerable<(int, int)> Mails() => Store.mailList.Select(mail => (mail.id, mail.listType));
    }

    [Fact]
    public void ItemsSetEveryTicketWhileShopHistoriesAreMerged()
    {
        Load<MItem>(6, "0=1 1=3 2=1", "0=2 1=1 2=2");
        Update(new { playerMsg = new { ticketBlue = 4 }, playerLimitShoppingHistories = new[] { Bought(1, 1), Bought(2, 1) } });

        Update(new
        {
            playerItems = new[] { "1^1^15", "2^2^9" },
            playerLimitShoppingHistories = new[] { Bought(2, 3) },
            advertisementList = new[] { new { platform = 0 }, new { platform = 1 }, new { platform = 2 } },
            dropEventShopCoin = -5,
        });

        // The total is 15 and not 19, because the item list replaces the ticket counts and the
        // four blue tickets from the first block are not in it.
        Assert.Equal((15, 15, 9), (Player.ticketRed, Player.ticketNum, Store.GetItemNum(2)));
        // The purchase in shop 1 stays, and the one in shop 2 goes from 1 to 3.
        Assert.Equal([1, 3], Store.LimitShoppingHistoryList.Select(bought => bought.amount));
        // One of the three advertisements is dropped, and the negative coin count becomes 0.
        Assert.Equal((2, 0), (Store.advertServiceDataList.Count, Store.dropEventShopCoin));

        static object Bought(int mShopId, int amount) => new { mShopId, amount, created = 1.5e12 };
    }

    [Fact]
    public void AFriendHelpsAgainOnceTheIntervalIsOver()
    {
        // The interval is 600,000 milliseconds and must be exceeded: friend 8 is exactly on it and
        // cannot help yet, friend 9 is one past it. The player's own record is not taken as a
        // friend.
        Update(new { playerFriends = new[] { Friend(8, Now - 600_000), Friend(9, Now - 600_001), Friend(Me, Now) } });

        var helper = Assert.Single(Store.friendUnitList);
        Assert.Equal((9, "friend9", UnitOrigin.Friend), (helper.playerId, helper.playerName, helper.listType));
        Assert.Equal((true, false), (Store.isFriend(8), Store.isFriend(Me)));
    }

    [Fact]
    public void EachMissionChainShowsUpToItsFirstUnclaimedStep()
    {
        // Column 3 holds the chain, 5 the kind of count and 6 the goal. The rows are out of order
        // on purpose; the steps must still be shown as 11, 12, 13.
        Load<MAchievement>(14, "0=12 3=1 5=3 6=10", "0=11 3=1 5=3 6=5", "0=13 3=1 5=3 6=20", "0=21 3=2 5=4 6=1");
        Load<MAchievementDaily>(14, "0=1 5=2", "0=2 5=2 13=1,3", "0=3 5=2 13=Wednesday", "0=4 5=2 13=4");
        // The clock is set to a Wednesday, day 3, so the daily missions limited to 1,3 and to
        // Wednesday apply and the one for day 4 does not.
        SetServerClock("2026-04-01 12:00");
        var missions = Store.missionData;
        Update(new { achieveCountData = new { type3 = 10 }, achieveCompleteList = new { receivedMids = "" } });
        Assert.Empty(missions.ListNewMid);

        Update(new
        {
            achieveCompleteList = new { receivedMids = "11," },
            achieveDailyCountData = new[] { "7^1^1^5^2^1", "7^1^2^5^2^0", "7^1^3^5^2^", "7^1^4^5^2^0" },
        });

        // With a count of 10, step 11 is claimed (-1), step 12 can be claimed (1) and step 13
        // stays hidden behind it. Chain 2 shows its unreached first step (0).
        Assert.Equal([(11, -1), (12, 1), (21, 0)], missions.ListMissionStatus.Select(step => (step.mid, step.state)));
        // The three are step 12 and the daily missions 2 and 3. Daily 1 is already marked as
        // received.
        Assert.Equal((12, 3), (Assert.Single(missions.ListNewMid), missions.missionCompleteNum));
    }

    [Fact]
    public void AGuildBeingDisbandedIsLeftWhenItsTimeComes()
    {
        string[] members = ["7^Aoi^1^0^1^0^0^0^0^70"];
        var society = new { societyId = 3, name = "Tide", icon = "", description = "", disbandTime = Now + 90_000, members };
        Update(new { society });
        // The guild ends after 90 seconds: at 89 it is still there, at 91 it is gone without
        // another block from the server.
        Host.Step(89);
        Assert.Equal((3, "Aoi"), (Player.societyId, Assert.Single(Store.guildInfo!.guildMembers).name));

        Host.Step(2);
        Assert.Equal((0, null), (Player.societyId, Store.guildInfo));
    }

    private static string Mail(int id, int sentAt, double hoursLeft) =>
        $"{id}^0^a^b^{sentAt}^{Now + (long)(hoursLeft * 3600_000)}^^64^0^1";

    private static string Friend(int id, long helpedAt) =>
        $"^^^^{id}^friend{id}^^0^1^0^^3^^^0^^0^{helpedAt}^1^{id}0~~0~1~1001~0~0";

    private static object Team(int teamId, int type, int unitId) => new
    {
        teamId, type, leaderUnitId = unitId, number = 0, isDefault = 1, unionSkill = "",
        details = new[] { new { unitId, position = 0 } },
    };
}
