using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The quest, the units and the union skill of a new player's first battle, read from a text in JSON.</summary>
public sealed record FirstBattleDescription(JsonObject Quest, List<UserUnitData> Units, UnionSkillData Union)
{
    /// <summary>Used if the server sends no description, or one that can't be read.</summary>
    public const string BuiltIn = """
        {
          "quest": { "questId": 110101, "battleNum": 3, "friendUnit": null, "name": null, "waves": [
            { "index": 1, "boss": null, "subBosses": [], "treasureBox": null, "enemys": [
              { "mEnemyId": 60001, "dropGold": 0, "killExp": 0, "index": 1 }] },
            { "index": 2, "boss": null, "subBosses": [], "treasureBox": null, "enemys": [
              { "mEnemyId": 60002, "dropGold": 0, "killExp": 0, "index": 1 },
              { "mEnemyId": 60003, "dropGold": 0, "killExp": 0, "index": 2 },
              { "mEnemyId": 60003, "dropGold": 0, "killExp": 0, "index": 3 }] },
            { "index": 3, "subBosses": [], "treasureBox": null, "enemys": [],
              "boss": { "mEnemyId": 60004, "dropGold": 0, "killExp": 0, "isGreatBoss": 0, "isShowWarning": 0 } }] },
          "units": [
            "{\"unitId\":99991,\"mUnitId\":200711,\"exp\":0,\"lv\":1,\"isLeader\":0}",
            "{\"unitId\":99992,\"mUnitId\":101111,\"exp\":0,\"lv\":1,\"isLeader\":0}",
            "{\"unitId\":99993,\"mUnitId\":301111,\"exp\":0,\"lv\":1,\"isLeader\":0}"],
          "combinedSkill": { "showUnitId": "99991,99992,99993", "skillDataId": "10001" },
          "battleResultData": [
            { "mTreasureBoxRarity": 1, "mResourceTypeId": 10, "mId": 200111, "amount": 1, "dbId": 0 },
            { "mTreasureBoxRarity": 2, "mResourceTypeId": 10, "mId": 300111, "amount": 1, "dbId": 0 },
            { "mTreasureBoxRarity": 3, "mResourceTypeId": 20, "mId": 20002, "amount": 1, "dbId": 0 }]
        }
        """;

    private const int UnitsNeeded = 3;

    public MQuest QuestRow => MasterDataManage.Require<MQuest>(Quest.Int("questId"));

    /// <exception cref="Exception">
    /// The text can't be read, or lacks something that the tutorial needs. The exception can be of any type.
    /// </exception>
    public static FirstBattleDescription Read(string text)
    {
        var json = JsonNode.Parse(text)!.AsObject();
        var units = json["units"]!.AsArray().Select(unit => UnitOf(unit.AsText())).ToList();
        if (units.Count < UnitsNeeded) throw new FormatException($"It has {units.Count} units");

        // The treasure isn't read here but by the battle's result, which couldn't be shown without it.
        if (json["battleResultData"] is not JsonArray { Count: > 0 }) throw new FormatException("It has no treasure");
        var union = new UnionSkillData();
        union.Decode(json["combinedSkill"]!.AsObject());
        return new FirstBattleDescription(json["quest"]!.AsObject(), units, union);
    }

    private static UserUnitData UnitOf(string text)
    {
        var unit = new UserUnitData();
        unit.DecodeByPlayerUnit(JsonNode.Parse(text)!.AsObject());
        unit.playerId = DataManage.Player.playerId;
        return unit;
    }
}
