/*
 * Checks how units are built from caret-separated player records, from another player's JSON, from
 * arena text and from battle data, and how they are written back to text. xUnit creates a new
 * instance for each test, so the constructor logs the player in before each one. Most tests push a
 * block through Update and then read the resulting units from Store.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

public sealed class UnitRecordTests : PlayerTest
{
    public UnitRecordTests() => LogIn();

    [Fact]
    public void AnOwnedUnitGetsStatsFromItsLevelAndBonusesFromItsDiscs()
    {
        // The fifth disc names neither slot nor unit, so it stays unequipped while the first four
        // belong to unit 12.
        Update(new
        {
            playerDiscs = new[] { "1^301^1^12^5", "2^301^2^12^5", "3^302^3^12^5", "4^303^4^12^5", "5^301^^^" },
            playerUnits = new[] { "12^^180^2^1001^^", "13^^0^1^1002^0^0" },
        });
        var unit = Store.unitList[0];
        var final = Store.unitList[1];
        unit.UIRefreshDiscUnit();

        Assert.Equal((Me, 105, 125, 600, 650), (unit.playerId, unit.attack, unit.totalAttack, unit.hp, unit.totalMaxHp));
        Assert.Equal([2, 3, 4, 1], unit.skills.Select(skill => skill.id));
        Assert.True(unit.skills[0].isOrdinaryAttack);
        // A total of 180 with 80 points into the level means that level 2 starts at 100; with 150
        // points to gain it ends at 250.
        Assert.Equal((80, 150, 120), (unit.nowExp, unit.nowMaxExp, unit.MaterialExp));
        Assert.Equal((false, false, true, true), (unit.isEvolution, unit.isLocked, final.isEvolution, final.isLocked));
        // The argument is a total, not a gain: 249 still gives level 2, 250 gives level 3, and
        // 9999 goes no higher.
        Assert.Equal([2, 3, 3], new[] { 249, 250, 9999 }.Select(exp => Store.GetUnitLevelUpNum(unit, exp)));
    }

    [Fact]
    public void AMasterIsBoundOnce()
    {
        var unit = Unit(1, master: 404);
        Assert.False(unit.isInit);

        unit.SetMUnitID(FireUnit);
        // The second call changes the id only. The element stays that of the master bound by the
        // first call.
        unit.SetMUnitID(WaterUnit);
        Assert.Equal((WaterUnit, EElementalType.fire), (unit.mUnitId, unit.elementalType));
    }

    [Fact]
    public void AUnitKeepsItsStrengthenedSkillsOnAnotherPlayersDevice()
    {
        Update(new { playerDiscs = new[] { "55^304^2^12^0" }, playerUnits = new[] { "12^^300^3^1001^^" } });
        Store.unitList[0].isLeader = true;
        string sent = Store.unitList[0].Encode();
        Assert.Equal(
            """{"playerId":7,"unitId":12,"exp":300,"lv":3,"mUnitId":1001,"pos":0,"attack":110,"guard":70,"maxHp":700,"discs":"""
            + """[{"discId":55,"mDiscId":304,"slotPosition":2,"equipedUnitId":12}],"isLeader":1}""",
            sent);
        Assert.Equal(sent.Replace("\"attack\":110,\"guard\":70,\"maxHp\":700,", ""), Store.unitList[0].EncodeArena());

        // The device now belongs to player 8, who owns no discs, so the skill can be strengthened
        // only by the disc inside the sent text.
        Update(new { playerMsg = new { playerId = 8 }, playerDiscs = Array.Empty<string>() });
        var rival = new PVPUserData();
        rival.Decode(Json(new { playerId = Me, name = "Aoi", rank = 4, gender = 1, unit_data = new[] { JsonNode.Parse(sent) } }));
        var special = new SkillData(Get<MActiveSkill>(3), 1, EElementalType.fire);
        DiscLogic.StrengthenSkills(rival.leader!, [special]);

        Assert.Equal(3, special.GetTotalSkillFactor(special.mSkillData));
        Assert.Equal((UnitOrigin.Friend, EColourBattleType.UNKNOWN), (rival.leader!.listType, rival.colour));
    }

    [Fact]
    public void TheLastUnitWithTheMarkLeadsARivalsTeam()
    {
        // Two units carry the mark, and the later one, unit 2, becomes the leader.
        var team = new[] { UnitOf(1, isLeader: 1), UnitOf(2, isLeader: 1), UnitOf(3, isLeader: 0) };

        var rival = PVPUserData.Of(Json(new { playerId = Me + 1, name = "Aoi", rank = 4, gender = 1, unit_data = team }));

        Assert.Equal((3, 2), (rival.userUnitDataList.Count, rival.leader?.unitId));

        static object UnitOf(int unitId, int isLeader) => new { unitId, exp = 0, lv = 1, mUnitId = FireUnit, isLeader };
    }

    [Fact]
    public void AnArenaTeamSurvivesItsText()
    {
        Update(new { playerDiscs = new[] { "1^301^2^12^0" }, playerUnits = new[] { "12^^300^3^1001^1^" } });

        string text = ArenaManager.CreateArenaUnitDiscStr([null, Store.unitList[0]]);
        var team = ArenaManager.AnalysisArenaRankUnitDiscList(text);

        // The null place becomes the empty entry before the bar. Of the disc only its master id
        // 301 is written, without its own id, slot or owner.
        Assert.Equal("|12^1001^3^300^1#^^301^^^", text);
        Assert.Null(team[0]);
        Assert.Equal((121, UnitOrigin.ArenaRanking), (team[1]!.totalAttack, team[1]!.listType));
    }

    [Fact]
    public void ABattleUnitStartsAtFullHpAndAnEnemyIgnoresLevelAndDiscs()
    {
        Load<MEnemy>(27, "0=1001 4=9 5=77 21=0,0,0 22=0,0,0 23=0,0,0");
        var source = new BattleUnitData { unitMId = 1001, lv = 2, unitPos = 3, mDiscs = [new DiscData { mDiscId = HpDisc }] };

        var hero = UserUnitData.Create(source);
        source.isNpc = true;
        var enemy = UserUnitData.Create(source);

        // The 650 is the 600 of level 2 plus 50 from the disc. unitPos counts from one and pos
        // from zero, so 3 becomes 2.
        Assert.Equal((650, 2), (hero.hp, hero.pos));
        // Hit points and level come from columns 5 and 4 of the enemy row, although the source
        // still says level 2 and carries a disc.
        Assert.Equal((77, 9, null), (enemy.hp, enemy.lv, enemy.mUnitData));
    }
}
