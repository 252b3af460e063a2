using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The set-up of a live match. The opponents' teams are its only wave.</summary>
public sealed class BattlePVPQuestData : BattleQuestData
{
    private const string MatchCamera = "General4";

    public BattlePVPQuestData(
        IReadOnlyList<UserUnitData?> unitList, PvpMatchKeys keys, IReadOnlyList<UnionSkillData?> unionSkillDatas)
        : base(unitList, unionSkillDatas)
    {
        battleScene = VersusMap;
        generalCamera = MatchCamera;
        bossCamera = BossCamera;
        selfPvpData = new PVPUserData(DataManage.Player, friendList)
        {
            redisKey = keys.redisKey,
            onlyIdKey = keys.onlyIdKey,
        };
    }

    // The partner's record holds the keys of the match, which are the same for all players.
    public BattlePVPQuestData(
        IReadOnlyList<UserUnitData?> unitList, PVPUserData friendData, IReadOnlyList<UnionSkillData?> unionSkillDatas)
        : this(unitList, new PvpMatchKeys(friendData.redisKey, friendData.onlyIdKey), unionSkillDatas) =>
        friendPVPData = friendData;

    public PVPUserData selfPvpData { get; }

    /// <summary>The partner, or null in a match of one against one.</summary>
    public PVPUserData? friendPVPData { get; }

    public List<PVPUserData> enemyPVPDataList { get; } = [];

    /// <summary>
    /// The player and their team as JSON text. It is sent when the player looks for a match, and the opponents get it from the
    /// server.
    /// </summary>
    public static string PVPpbm(IReadOnlyList<UserUnitData?>? userUnitDataList)
    {
        if (userUnitDataList is not { Count: > 0 }) return "";
        var player = DataManage.Player;
        var record = player.pvpRecordData;
        return new JsonObject
        {
            ["playerId"] = player.playerId,
            ["name"] = player.name,
            ["snsIconUrl"] = player.snsIconUrl,
            ["winPt"] = player.winPt,
            ["colour"] = (int)player.colour,
            ["rank"] = player.rank,
            ["unit_data"] = EncodeTeam(userUnitDataList),
            ["totalWins"] = record.totalWins,
            ["totalDefeats"] = record.totalDefeats,
            ["totalDraw"] = record.totalDraw,
            ["cycleWins"] = record.cycleWins,
            ["cycleDefeats"] = record.cycleDefeats,
            ["cycleDraw"] = record.cycleDraw,
            ["redwhiteWins"] = record.redwhiteWins,
            ["redwhiteDefeats"] = record.redwhiteDefeats,
            ["redwhiteDraw"] = record.redwhiteDraw,
            ["redwhiteCoin"] = record.redwhiteCoin,
            ["gender"] = player.gender,
        }.ToJsonString();
    }

    /// <param name="obj">An array with the text of <see cref="PVPpbm"/> for each opponent.</param>
    public override void Decode(JsonNode obj)
    {
        var wave = new BattleStageData();
        foreach (var text in obj.AsArray())
        {
            var team = ParseObject(text?.GetValue<string>() ?? "");
            enemyPVPDataList.Add(PVPUserData.Of(team));

            // The units stand in the order of their places. If the first opponent's team has empty slots, two units can have the
            // same place. Then the first opponent's unit comes first.
            var unitsBefore = wave.enemyDrops.Count;
            var units = team.Objects("unit_data");
            wave.enemyDrops.AddRange(units.Select(unit => StageUnitData.OfOpponent(unit, unitsBefore + unit.Int("pos"))));
        }

        stageDataList = [wave];
    }

    /// <summary>
    /// The units of the player and, after them, those of the partner. The first call adds the partner's units to the list.
    /// </summary>
    public override List<UserUnitData> GetFriendBattleData()
    {
        foreach (var unit in (friendPVPData?.userUnitDataList ?? []).Except(friendList).ToList())
        {
            unit.pos = friendList.Count;
            friendList.Add(unit);
        }

        return friendList;
    }

    protected override UserUnitData CreateEnemy(StageUnitData entry) => entry.CreateUnit(isNpc: false);

    private static JsonArray EncodeTeam(IReadOnlyList<UserUnitData?> team)
    {
        var encoded = new JsonArray();
        foreach (var (slot, unit) in team.Index())
        {
            if (unit is not null)
            {
                // In a live match the unit in the first slot leads. The text counts the slots from 1. When the battle is set up,
                // the unit gets both values anew.
                unit.isLeader = slot == 0;
                unit.pos = slot + 1;
                encoded.Add(JsonNode.Parse(unit.Encode()));
            }
        }

        return encoded;
    }
}
