/*
 * Checks the counts by reporting fights as a client, by recording deeds straight into the rules
 * and by logging in at chosen times. Fight sends the requests and Counts reads each total beside
 * today's number. The clock is moved by hand in between, so the order of the steps matters.
 */
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>The counts of what a player has done, for ever and today, which missions ask for.</summary>
public sealed class MeritTests() : ServerTest
{
    private Merits Merits => Server.Get<Merits>();

    [Fact]
    public void VictoriesCountForEverAndUntilMidnightAndADefeatOnlyItsUnionSkills()
    {
        // 999 counts as 20 and -5 as none, so the three fights give 20 + 2 + 0 = 22 skills, while
        // only the two victories count as won.
        Fight(ApiPaths.BATTLE_VICTORY_NPC, fitSkillNum: 999);
        Fight(ApiPaths.BATTLE_DEFEAT_NPC, fitSkillNum: 2);
        Fight(ApiPaths.BATTLE_VICTORY_NPC, fitSkillNum: -5);
        Assert.Equal([(2, 2), (22, 22)], Counts(Merit.QuestWon, Merit.UnionSkillUsed));
        Assert.Equal(Read(player => player.Rank), Counts(Merit.Rank)[0].Ever);

        Server.Now = DateTimeOffset.Parse("2026-04-02T00:00:00+09:00");
        Assert.Equal([(2, 0)], Counts(Merit.QuestWon));
        Fight(ApiPaths.BATTLE_VICTORY_NPC, fitSkillNum: 0);
        Assert.Equal([(3, 1)], Counts(Merit.QuestWon));
    }

    [Fact]
    public void TheGuideRemembersDeedsThatWereDoneEarly()
    {
        // Steps count only in their own order: the first deed gives 0 because an earlier step is
        // open, and the mail raises 1 to 3 because a deed done before now counts too.
        Merit[] done = [Merit.PointGachaDrawn, Merit.UnitTrained, Merit.GuildJoined, Merit.MailReceived];
        Assert.Equal([0, 1, 1, 3], done.Select(merit => Read(player =>
        {
            Merits.Record(player, merit);
            return Merits.Total(player, Merit.GuideSteps);
        })));
    }

    [Fact]
    public void TheMonthsLoginDaysStartAgainWhileThoseOfAllTimeGoOn()
    {
        // The constructor's login is April's first day. A day begins at 04:00, so 03:59 on May 1
        // still belongs to April 30 and leaves the count at 2.
        string[] logins = ["2026-04-30T12:00", "2026-05-01T03:59", "2026-05-01T04:00", "2026-05-03T12:00"];
        Assert.Equal([2, 2, 1, 2], logins.Select(time =>
        {
            Server.Now = DateTimeOffset.Parse(time + "+09:00");
            return (int)LogInAgain().Player["dailyLoginCount"]!;
        }));
        Assert.Equal(4, Counts(Merit.LoginDays)[0].Ever);
    }

    // end: The request that reports the fight's end.
    // fitSkillNum: How many union skills were used.
    private void Fight(string end, int fitSkillNum)
    {
        Sora.Ask(ApiPaths.BATTLE_START_NPC, new { questId = 110101, difficulty = 0, units = Read(player => player.MainUnitId) });
        Assert.Equal(SUCCESS, Sora.Ask(end, new { killDetail = "", fitSkillNum }).Code);
    }

    private List<(int Ever, int Today)> Counts(params Merit[] merits) =>
        Read(player => merits.Select(merit => (Merits.Total(player, merit), Merits.Today(player, merit))).ToList());
}
