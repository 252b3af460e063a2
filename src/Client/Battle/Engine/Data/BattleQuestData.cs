using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The half of a battle's set-up that depends on its mode: the staging, the player's team and the waves.</summary>
public abstract class BattleQuestData
{
    protected const string VersusMap = PrefabPaths.BATTLE_ARENA_SCENE;
    protected const string BossCamera = "Boss";

    /// <param name="unitList">The team by slot. Its records themselves get their place and the leader's flag.</param>
    protected BattleQuestData(IReadOnlyList<UserUnitData?> unitList, IReadOnlyList<UnionSkillData?> unionSkillDatas)
    {
        this.unionSkillDatas = unionSkillDatas;
        var leader = TeamLeader.Of(unitList);
        foreach (var unit in unitList.OfType<UserUnitData>())
        {
            unit.isLeader = unit == leader;
            unit.pos = friendList.Count;
            unit.UIRefreshDiscUnit(false);
            friendList.Add(unit);
        }
    }

    public float expIncreaseRate { get; set; } = 1;
    public float goldIncreaseRate { get; set; } = 1;
    public List<BattleStageData> stageDataList { get; set; } = [];

    /// <summary>The current wave, from 0.</summary>
    public int stageDataOfIndex { get; set; } = -1;
    public List<UserUnitData> friendList { get; } = [];
    public IReadOnlyList<UnionSkillData?> unionSkillDatas { get; set; }
    public int battleNum { get; set; }

    /// <summary>The current wave has a boss.</summary>
    public bool isHaveBigBoss { get; set; }

    /// <summary>A wave so far had a sub-boss.</summary>
    public bool isHaveSubBoss { get; set; }
    public bool isHaveGreatBoss { get; set; }
    public string battleScene { get; set; } = "";
    public NPCBattleNovra? battleNovra { get; set; }

    /// <summary>The alpha is its strength: battles without a quest leave the whole colour at 0.</summary>
    public Color color { get; set; }

    /// <summary>What the place is seen in.</summary>
    public Color Light => Color.Lerp(Color.White, color.WithAlpha(1), color.A);

    public string generalCamera { get; set; } = "";
    public string bossCamera { get; set; } = "";

    /// <summary>The key of the effect with which the boss enters.</summary>
    public string bossStageShow { get; set; } = "";

    /// <summary>Per cent of their maximum HP that the living regain between waves.</summary>
    public int hpRecoveryScale { get; set; }

    /// <summary>Seconds taken off their cool-downs between waves.</summary>
    public int skillsCD { get; set; }
    public string bgSound { get; set; } = "";
    public string Enemy_Position_normal { get; set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_subboss { get; set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_bigboss { get; set; } = PackedPaths.EnemyFormation;
    public string Friend_Position_normal { get; set; } = PackedPaths.FriendFormation;
    public string Friend_Position_subboss { get; set; } = PackedPaths.FriendFormation;
    public string Friend_Position_bigboss { get; set; } = PackedPaths.FriendFormation;

    protected BattleStageData? CurrentStage => GetStageDataOfIndex(stageDataOfIndex);

    /// <summary>Reads the start reply.</summary>
    public abstract void Decode(JsonNode obj);

    public virtual List<UserUnitData> GetFriendBattleData() => friendList;

    public virtual BattleStageData? GetStageDataOfIndex(int index) => stageDataList.ElementAtOrDefault(index);

    /// <summary>Goes on to the next wave and builds its enemies; none after the last.</summary>
    public virtual List<UserUnitData>? NextEnemysBattleData()
    {
        stageDataOfIndex++;
        return CurrentStage?.enemyDrops.ConvertAll(CreateEnemy);
    }

    /// <summary>Books what the current wave drops when it is won.</summary>
    public virtual void CurrentStageDrop(BattleDropData battleDropData)
    {
    }

    /// <summary>Books the kill of an enemy.</summary>
    public virtual void UnitDrop(UserUnitData unitData, List<BattleKillEnemyData> battleKillEnemys)
    {
    }

    /// <summary>The formation of a side in the current wave.</summary>
    public string FormationName(bool isFriend) =>
        isHaveBigBoss ? (isFriend ? Friend_Position_bigboss : Enemy_Position_bigboss)
        : isHaveSubBoss ? (isFriend ? Friend_Position_subboss : Enemy_Position_subboss)
        : (isFriend ? Friend_Position_normal : Enemy_Position_normal);

    protected abstract UserUnitData CreateEnemy(StageUnitData entry);

    /// <summary>Reads an object that travels as JSON text inside a reply.</summary>
    protected static JsonObject ParseObject(string text) =>
        JsonNode.Parse(text) as JsonObject ?? throw new FormatException($"Not a JSON object: {text}");
}
