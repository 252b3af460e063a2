/*
 * Checks what the raid manager keeps between requests: the event's status and timers, cached boss
 * lists, awards, rankings, and the penlights that a fight costs. Most tests start a call, hand it
 * a scripted reply through Answer and compare both the request sent and the state left behind. The
 * constructor supplies tables, a guild and the TimeDelay component that the timers run on.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using static Yorunami.Client.RaidEventStatus;

namespace Yorunami.Client.Tests;

public sealed class RaidStateTests : NetTest
{
    /// <summary>
    /// The number 4 among the records is no boss, so a list read from this reply must contain one
    /// entry.
    /// </summary>
    private const string OneBoss =
        """{"result":{"totalPage":3,"total":21,"records":[{"id":"9","bossId":700005,"isHelp":true},4]}}""";

    private readonly List<object?> answers = [];

    public RaidStateTests()
    {
        BattleSetUp.LoadTables();
        new SceneObject("Timers").Add<TimeDelay>();
        DataManage.Player.societyId = 3;
        DataManage.GetInstance().guildInfo = new GuildItemInfo { societyId = 3, name = "夜ふかし", icon = "moon" };
    }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();
    private static SceneObject Container => SceneConstant.UIContainer;
    private static EnManager.EnData Penlights => EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);

    [Fact]
    public void TheStatusIsAskedForAgainAfterARefusalAndThenArmsTheTimersOnce()
    {
        Note(EngineEventType.RAID_FEVER_START, EngineEventType.RAID_FEVER_END, EngineEventType.RAID_END);
        Raid.InitBaseData();
        // A refused status must not count as known, or the next call would not ask again.
        Answer("""{"code":"903"}""");
        Raid.InitBaseData();
        var now = Raid.Now;
        // Times are in milliseconds. The event has long begun, its fever lasts from second 3 to
        // second 6, and it ends at second 9.
        var result = new { startTime = 1, endTime = now + 9000, feverStartTime = now + 3000, feverEndTime = now + 6000 };
        Answer(JsonSerializer.Serialize(new { result }));
        Answer(OneBoss);
        Raid.InitBaseData();
        // The third InitBaseData sends nothing and adds no timers, so each event is noted once
        // after all the times have passed.
        Host.StepFrames(11 * 60);

        Assert.Equal(
            ["queryOpenStatus", "queryOpenStatus", "queryList"], Main.Requests.Select(request => request.Path.Split('/')[^1]));
        Assert.Equal(["RAID_FEVER_START", "RAID_FEVER_END", "RAID_END"], Diary);
    }

    [Fact]
    public void AnEventThatIsStillToComeAlsoTellsItsEnd()
    {
        Note(EngineEventType.RAID_END);
        Raid.InitBaseData();
        var result = new { startTime = Raid.Now + 1000, endTime = Raid.Now + 3000 };
        Answer(JsonSerializer.Serialize(new { result }));
        Answer(OneBoss);
        Host.StepFrames(5 * 60);
        Assert.Equal(["RAID_END"], Diary);
    }

    [Fact]
    public void ANewMemberIsToldOfTheRaidWhateverElseIsBeingAsked()
    {
        // This request stays unanswered. Unlike a second GetData on the same container, the status
        // request is not held back by it.
        Raid.GetData(Container, history);
        Raid.InitBaseData();
        Settle();
        Assert.Contains(Main.Requests, request => request.Path == ApiPaths.RaidEventGetOpenStatus);
    }

    [Theory]
    [InlineData(OneBoss, 1, 3)]
    [InlineData("{}", 0, 0)]
    [InlineData("""{"result":{"totalPage":2}}""", 0, 2)]
    public void AListReplacesTheCachedOneAndABusyHostAsksNothing(string reply, int listed, int pages)
    {
        Raid.GetData(Container, history, pageIndex: 2)!.Then(answer => answers.Add(answer.Bosses));
        // The container is still waiting for its first answer, so the second call returns null and
        // sends nothing.
        Assert.Null(Raid.GetData(Container, canFight));
        Answer(reply);

        Assert.Equal("playerId=7 societyId=3 queryType=3 pageIndex=2", Sent());
        Assert.Equal([Raid.cache[history]], answers);
        // Without records the list is empty, but the page count is still taken from the reply;
        // without both it is 0. The listed boss gets the status that was asked for.
        Assert.Equal((listed, pages), (Raid.cache[history].Count(boss => boss.status == history), Raid.pageCount[history]));
    }

    [Theory]
    [InlineData("""{"code":"436"}""", 1, "")]
    [InlineData("""{"killRewards":{"a":[{"amount":3}]},"findRewards":{"a":[{"amount":1}],"b":[{"amount":2}]}}""",
        0, "findRewards1 findRewards2 killRewards3")]
    public void OnlyCollectedBossesLeaveTheList(string reply, int left, string awards)
    {
        Raid.cache[canGetAward].Add(new RaidEventData(700001) { id = "9" });
        Raid.GetAward(Container, Raid.cache[canGetAward])!.Then(answer => answers.Add(answer.Awards));
        Answer(reply);

        // After the refusal the boss stays and one box is shown; after success both counts are 0.
        Assert.Equal(("playerId=7 ids=[9]", left, left), (Sent(), Raid.cache[canGetAward].Count, Boxes.Count));
        // Rewards for finding come before those for killing, although the reply has them the other
        // way round.
        Assert.Equal(awards, string.Join(
            ' ', answers.OfType<List<RaidAwardData>>().SelectMany(all => all).Select(one => $"{one.mType}{one.amount}")));
    }

    [Fact]
    public void CollectingNothingSendsAnEmptyList()
    {
        Raid.GetAward(Container, []);
        Settle();
        // An empty list is still sent as a request and is not skipped.
        Assert.Equal("playerId=7 ids=[]", Sent());
    }

    [Theory]
    [InlineData("""{"jsons":["{\"id\":5}"],"selfJson":"{\"id\":3}","selfTotalIndex":"40"}""", 41)]
    [InlineData("""{"result":{"jsons":["{\"id\":5}"],"selfJson":"{\"id\":3}"}}""", 2)]
    [InlineData("""{"result":{"jsons":["{\"id\":5}"]}}""", RaidPlace.None)]
    public void APageOfTheRankingIsNumberedFromItsStart(string reply, int ownRank)
    {
        Raid.GetRankList(Container, 30, 60)!.Then(
            answer => answers.Add((answer.Ranks[0].rank, answer.OwnRank.id, answer.OwnRank.rank)));
        Answer(reply);
        // The page was asked for from 30, so its first entry has rank 31.
        Assert.Equal([(31, 3, ownRank)], answers);
    }

    [Theory]
    [InlineData(7, 0, null, 3)]
    [InlineData(8, 2, null, 2)]
    [InlineData(8, 0, true, 0)]
    [InlineData(8, 0, false, 3)]
    public void OnlyAnUnsettledCostOfAHelperIsAskedFor(int finder, int settled, bool? isFree, int cost)
    {
        var boss = new RaidEventData(700005) { finderId = finder, raidEn = settled };
        Raid.CheckRaidEn(boss, Container, () => answers.Add(boss.raidEn));
        if (isFree is not null) Answer(new JsonObject { ["result"] = isFree }.ToJsonString());
        // Where no reply is needed the callback has already run inside the call.
        Assert.Equal([cost], answers);
    }

    [Theory]
    [InlineData(OneBoss, "")]
    [InlineData("""{"result":{"records":[]}}""", "raidBoss13")]
    public void ABossKeepsItsRecordAndCanBeFoughtWhileItIsThere(string reply, string told)
    {
        var boss = new RaidEventData(700005) { id = "9", endTime = Raid.Now + 60_000 };
        Raid.NewRaidBoss(boss);

        Raid.UpdateRaidEventData(Container, boss, ifThere: () => answers.Add(boss));
        Answer(reply);

        // The reply updates the boss the caller already holds, which is why isHelp can be read
        // from it. If the record is gone, the callback is not run and a box appears.
        Assert.Equal((told, told == ""), (BoxTexts.FirstOrDefault(""), boss.isHelp && answers.Contains(boss)));
    }

    [Theory]
    [InlineData(1000, 360, 5, 80)]
    [InlineData(-2, 360, 3, 360)]
    [InlineData(1000, 0, 3, 0)]
    [InlineData(1000, -5, 3, 0)]
    public void PenlightsRecoverByWholeIntervalsAndNeverBackwards(int since, int interval, int points, float next)
    {
        const long Now = 1_800_000_000;
        Penlights.Set(2, force: false);
        Penlights.Add(1);
        Penlights.lastRecoveryTime = Now - since;
        Penlights.EnRecoveryTimesPerPoint = interval;

        Penlights.Update(Now);

        Assert.Equal((points, next), (Penlights.curValue, Penlights.surReciverTime));
        // Spending more than there is gets refused.
        Assert.Equal([true, false], [Penlights.Use(3), Penlights.Use(11)]);
    }

    private string Sent() =>
        string.Join(' ', Assert.Single(Main.Requests).Parameters.Select(parameter => $"{parameter.Key}={parameter.Value}"));

    private void Answer(string reply)
    {
        // The request has to be out before a reply can be given, and the reply has to be processed
        // before the test looks.
        Settle();
        Main.Reply(reply);
        Settle();
    }
}
