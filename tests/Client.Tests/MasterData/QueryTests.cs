/*
 * Queries loaded tables for the union skills a team can form and for the gachas open at the
 * server's time. Each test first loads a small table of its own, because the queries answer from
 * what is filed at that moment.
 */
namespace Yorunami.Client.Tests;

public sealed class QueryTests : PlayerTest
{
    [Fact]
    public void UnionSkillsAreFoundOnceForEachGroupThatFormsThem()
    {
        // In rows 1, 3 and 4, group 1 is fire and group 2 is water. Skill 1 therefore forms twice,
        // with units 30 and 10 and with 30 and 20, while skill 4 needs two water units and finds
        // only one.
        Load<MUnionSkillBreakdown>(5, "0=1 2=2,1 3=2", "0=2 2=1002,1001 3=1", "0=3 2=1,2,1 3=2", "0=4 2=2,2 3=2");
        List<UserUnitData> team = [Unit(30, WaterUnit), Unit(20, FireUnit), Unit(10, FireUnit)];
        team[1].listType = UnitOrigin.Friend;

        var found = MasterDataManage.GetUnionSkillBreakDownList(team);

        Assert.Equal(
            [(2, "10,30", false), (2, "20,30", true), (1, "10,30", false), (1, "20,30", true), (3, "10,20,30", true)],
            found.Select(skill => (skill.skillData!.id, skill.showUnitId, skill.isFriend)));
        Assert.Equal([team[2], team[0]], found[0].userUnitList);
        Assert.Empty(MasterDataManage.GetUnionSkillBreakDownList([.. team, .. team]));
    }

    [Theory]
    [InlineData("0=3 2=2,1 3=2")]
    [InlineData("0=3 2=1,,2 3=3")]
    public void ABadBreakdownLeavesTableAndIndexAsTheyWere(string bad)
    {
        Load<MUnionSkillBreakdown>(5, "0=1 2=1,1 3=2");

        // The first row is good, so the single match below also proves that its pair of 1 and 2
        // did not reach the index.
        Assert.False(TryLoad<MUnionSkillBreakdown>(Csv(5, "0=2 2=1,2 3=2", bad)));

        AssertComplaint("line 3");
        Assert.Null(MasterDataManage.GetMasterData<MUnionSkillBreakdown>(2));
        Assert.Single(MasterDataManage.GetUnionSkillBreakDownList([Unit(1, FireUnit), Unit(2, FireUnit), Unit(3, WaterUnit)]));
    }

    [Theory]
    [InlineData("2026-05-01", false)]
    [InlineData("2026-05-01 00:00:01", true)]
    [InlineData("2026-06-01", true)]
    [InlineData("2026-06-01 00:00:01", false)]
    public void AGachaRunsFromJustAfterItsStartToItsEnd(string now, bool runs)
    {
        Load<MGacha>(19, "0=1 4=1 7=2026-05-01 8=2026-06-01 15=");
        SetServerClock(now);

        Assert.Equal(runs, MasterDataManage.GetGachaOfPriceType(1) is not null);
    }

    [Fact]
    public void TheBeginnersGachaLeadsUntilItsHoursAreOver()
    {
        Load<MGacha>(20, "0=1 3=1 4=1 7=2000-01-01 8=2099-01-01 15=", "0=2 3=2 4=1 7=2000-01-01 8=2099-01-01 15=");
        // Of the hour's 3600 seconds 3590 have passed. The remaining ten show in finalEndTime, and
        // running 12 goes beyond them.
        LogIn(new { created = Now - 3590_000, beginnerGachaCount = 1 }, new { beginnerGachaHours = 1 });
        Assert.Equal([2, 1], Order());
        Assert.Equal(GlobalManager.GetInstance().NowDateTime.AddSeconds(10), Get<MGacha>(2).finalEndTime);

        Host.Run(12);
        // Gacha 2 loses its lead but stays listed.
        Assert.Equal([1, 2], Order());

        static IEnumerable<int> Order() => MasterDataManage.GetGachasOfPriceType(1).Select(gacha => gacha.id);
    }
}
