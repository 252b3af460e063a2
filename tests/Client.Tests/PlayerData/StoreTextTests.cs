/*
 * Covers data that is packed into text or unpacked from it: union skills and arena logs that are
 * saved and read back, and pushes and map entries that the server sends. The round trips write
 * through a manager and compare both the stored text and what is read from it. The other tests
 * hand records to `DecodeMesseage` or `Decode` and look at the lists that these fill.
 */
namespace Yorunami.Client.Tests;

public sealed class StoreTextTests : PlayerTest
{
    [Fact]
    public void ATeamsUnionSkillsKeepTheirSlotsOnTheWireAndOnTheDevice()
    {
        // Slots are separated by "|", so the second and the fourth are empty. The gap has to
        // survive, or skill 1310 would move from the third slot to the second.
        const string Chosen = "1203#5001,5002||1310#5003,5004|";
        Load<MUnionSkillBreakdown>(5, "0=1203", "0=1310");
        // The saved skills belong to a user, so the user's cache must exist before `Destroy`
        // writes to it.
        Cookies.GetInstance().CreateUserLocalCache(Me, "SECRET");
        var teams = UnitTeamManager.GetInstance();
        teams.unitPVETeamList = [new() { team = { type = 1, unionSkill = Chosen }, details = [new() { unitId = 5001 }, null] }];
        Assert.Equal(
            $$"""[{"type":1,"isDefault":0,"number":0,"leaderUnitId":0,"unionSkill":"{{Chosen}}","detailUnitIds":"5001,"}]""",
            teams.GetApiJsonStr(teams.unitPVETeamList));

        teams.unitTeamCombinedSkillList2 = teams.unitTeamCombinedSkillList;
        teams.Destroy();

        Assert.Equal("0,1203,,1310", Cookies.GetInstance().GetUserLocalCacheByName("combSkillList00"));
        // Asked for after `Destroy`, the manager has to rebuild the list from the saved text. The
        // empty slot in the middle returns as null, the one at the end is dropped.
        var restored = UnitTeamManager.GetInstance().unitTeamCombinedSkillList2;
        Assert.Equal(["5001,5002", null, "5003,5004"], restored[0].Select(skill => skill?.showUnitId));
        Assert.Empty(restored[3]);
    }

    [Fact]
    public void TheArenasLogsKeepTheirNewestEntriesWhateverTheNames()
    {
        // Quotes, a backslash and a separator in the name would break a log that joins its text
        // without escaping.
        const string Name = "あ|\"お\\い";
        var arena = ArenaManager.GetInstance();
        Assert.Equal("", arena.GetFightLogStr());
        var opponent = new ArenaPlayerData { Card = new() { Name = Name, Gender = 2 } };
        arena.battleClearData.AddPlayer(opponent);

        foreach (int fight in Enumerable.Range(1, 21))
        {
            arena.AddFightLog(fight);
            arena.SaveLocalCombatLog(fight);
        }

        // The two logs have different limits: of 21 fights the first keeps the last 10, from 12
        // on, and the local one the last 20, from 2 on.
        Assert.Equal("[12,13,14,15,16,17,18,19,20,21]", arena.GetFightLogStr());
        Assert.Equal(Enumerable.Range(2, 20), arena.GetLocalCombatLog().Select(fight => fight.point));
        var remembered = arena.GetLocalCombatLog()[0].playerList[0];
        Assert.Equal((Name, opponent.GetCombatLogStr()), (remembered.name, remembered.GetCombatLogStr()));
    }

    [Fact]
    public void RaidPushesAddABossOnceAndTakeItAwayWhenItIsKilled()
    {
        var raid = RaidEventManager.GetInstance();
        var fightable = raid.cache[RaidEventStatus.canFight];

        Push(20, """{"id":"a","bossId":1,"isHelp":true,"remainderBlood":"90"}""");
        // The same id again must neither add a second boss nor clear the 90 health, which this
        // push doesn't mention. Boss "b" isn't open for help and stays out of this list.
        Push(20, """{"id":"a","bossId":1,"isHelp":true}""");
        Push(20, """{"id":"b","bossId":1,"isHelp":false}""");
        Assert.Equal(90, Assert.Single(fightable).surHp);

        Push(21, """{"foundRecordId":"a"}""");
        Assert.Empty(fightable);

        // The content is a string that itself holds JSON, so it is parsed a second time.
        void Push(int type, string content) => raid.DecodeMesseage(Json(new { type, content }));
    }

    [Fact]
    public void TheSpecialMapTakesEventQuestsFromTheServerAndOthersFromTheTable()
    {
        Load<MDungeonQuest>(59, "0=11 1=1 2=3 46=0|0|0", "0=12 1=1 2=1 46=0|0|0", "0=21 1=2 46=0|0|0");
        string[] quests = ["9^1^0^Fair^^5^3^Map^2^1^3^^^^^^^0^0^0^0^20^0^^^^^^^"];
        var map = new SpecialMapDungeonsData();

        map.Decode(Json(new { dungeons = new[] { Entrance(1, kind: 1), Entrance(2, kind: 4), Entrance(3, kind: 3) } }));

        // Every entrance is sent with quest 9, but this list shows the table's rows instead,
        // ordered by column 2: 12 has 1 and 11 has 3. Row 21 belongs to another entrance.
        Assert.Equal([12, 11], Assert.Single(map.leftList).dungeonQuest.Select(quest => quest.id));
        var fair = Assert.Single(Assert.Single(map.bottomList).dungeonQuest);
        // The camera's name isn't in the packed quest, so it comes from a default; the 20 is read
        // from the text.
        Assert.Equal((Color.White, "Boss", false, 20), (fair.color, fair.bossCamera, fair.is_great_boss, fair.hpRecoveryScale));

        object Entrance(int id, int kind) =>
            new { id, m_dungeon_entrance_id = kind, description = "", image_resource_name = "", image_background = "", quests };
    }
}
