/*
 * Checks how the end of a raid fight is booked locally and reported to the server. Report starts
 * FightEnd, Answer delivers the server's reply, and the answers list collects what the caller
 * hears: a JSON object on success or the text of the give-up callback. The constructor loads the
 * tables and gives the player a guild, without which no report is sent.
 */
using System.Text.Json.Nodes;
using static Yorunami.Client.RaidEventManager;

namespace Yorunami.Client.Tests;

public sealed class RaidRequestTests : NetTest
{
    /// <summary>
    /// The hit of 600 exceeds the 500 left, so the tests can tell the damage dealt from the blood
    /// removed.
    /// </summary>
    private readonly RaidEventData boss = new(700001) { id = "r9", remainderBlood = 500, hitHp = 600, finderName = "ウミ" };
    private readonly List<object?> answers = [];

    public RaidRequestTests()
    {
        BattleSetUp.LoadTables();
        DataManage.GetInstance().guildInfo = new GuildItemInfo { societyId = 3, name = "夜ふかし", icon = "moon" };
    }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    [Theory]
    [InlineData(true, "/raidBoss/victory")]
    [InlineData(false, "/raidBoss/defeat")]
    public void AFightIsBookedAndReportedOnce(bool isWin, string path)
    {
        boss.isWin = isWin;
        Report();
        // The second report of the same fight must neither send a request nor count the damage
        // again.
        Report();
        Answer("""{"result":{"totalPersonalPt":640}}""");

        var report = Assert.Single(Main.Requests);
        Assert.Equal(path, report.Path);
        Assert.Equal(
            "playerId=7 damageAmount=600 foundRecordId=r9 societyId=3 societyName=夜ふかし societyIcon=moon bossId=700001 "
            + "finderId=0 finderName=ウミ finderIcon= finderGender=0",
            string.Join(' ', report.Parameters.Select(parameter => $"{parameter.Key}={parameter.Value}")));
        // The blood stops at 0 instead of going to -100, while the points count the full 600, plus
        // the kill bonus after a win. The server's 640 goes to the caller and does not replace the
        // local sum.
        Assert.Equal((0, 600 + (isWin ? boss.baseData!.kill_personal_pt : 0)), (boss.remainderBlood, Raid.personalPt));
        Assert.Equal(640, Assert.IsType<JsonObject>(Assert.Single(answers)).Int("totalPersonalPt"));
    }

    [Theory]
    [InlineData("439", "raidBoss14", 439)]
    [InlineData("432", "432", 432)]
    [InlineData("busy", "raidBoss13", 435)]
    public void ARefusedReportIsShownBeforeTheCallerHearsOfIt(string code, string text, int failure)
    {
        object? told = null;
        Listen(EngineEventType.RAID_CANNT_FIGHT, code => told = code);
        Report();
        Answer($$"""{"code":"{{code}}"}""");
        Assert.Equal([text], BoxTexts);
        Assert.Empty(answers);

        // Only closing the box lets the caller and the listeners know.
        Boxes[0].enterCallBack!();

        Assert.Equal(["gives up"], answers);
        Assert.Equal((ERaidFailCode)failure, told);
    }

    [Fact]
    public void WithoutAGuildNothingIsSentAndNoLaterRequestIsBlocked()
    {
        var guild = DataManage.GetInstance().guildInfo;
        DataManage.GetInstance().guildInfo = null;
        Report();
        Assert.Equal(["raidLeftGuild"], BoxTexts);
        Boxes[0].enterCallBack!();
        Assert.Equal(["gives up"], answers);

        DataManage.GetInstance().guildInfo = guild;
        // The same boss can be reported now, so the attempt without a guild did not mark the fight
        // as reported.
        Report();
        Answer("{}");

        Assert.Equal("/raidBoss/defeat", Assert.Single(Main.Requests).Path);
        Assert.IsType<JsonObject>(answers[^1]);
    }

    private void Report() =>
        Raid.FightEnd(boss, SceneConstant.UIContainer, answers.Add, giveUp: () => answers.Add("gives up"));

    private void Answer(string reply)
    {
        // The first Settle lets the request go out, the second lets the reply reach the callbacks.
        Settle();
        Main.Reply(reply);
        Settle();
    }
}
