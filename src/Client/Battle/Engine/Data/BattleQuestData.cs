using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The part of a battle's set-up that depends on its mode.</summary>
public abstract class BattleQuestData
{
    protected const string VersusMap = PrefabPaths.BATTLE_ARENA_SCENE;
    protected const string BossCamera = "Boss";

    /// <param name="unitList">The team's units by slot. An empty slot is null.</param>
    protected BattleQuestData(IReadOnlyList<UserUnitData?> unitList, IReadOnlyList<UnionSkillData?> unionSkillDatas)
    {
        this.unionSkillDatas = unionSkillDatas;
        var leader = TeamLeader.Of(unitList);
        foreach (var unit in unitList.OfType<UserUnitData>())
        {
            unit.isLeader = unit == leader;
            unit.pos = friendList.Count;
            unit.UIRefreshDiscUnit(); // Computes the bonuses and skills that the unit's discs give.
            friendList.Add(unit);
        }
    }

    public float expIncreaseRate { get; set; } = 1;
    public float goldIncreaseRate { get; set; } = 1;
    public List<BattleStageData> stageDataList { get; set; } = [];

    /// <summary>The current wave, from 0; -1 before the first.</summary>
    public int stageDataOfIndex { get; set; } = -1;

    /// <summary>All units of the player's side, a friend's lent unit included.</summary>
    public List<UserUnitData> friendList { get; } = [];
    public IReadOnlyList<UnionSkillData?> unionSkillDatas { get; set; }

    /// <summary>How many waves the quest has. In the arena and in live matches this is 0.</summary>
    public int battleNum { get; set; }

    /// <summary>Whether the current wave has a boss.</summary>
    public bool isHaveBigBoss { get; set; }

    /// <summary>Whether a sub-boss has come so far.</summary>
    public bool isHaveSubBoss { get; set; }

    /// <summary>Whether the boss of the quest is a great one, whose fall shakes the screen more.</summary>
    public bool isHaveGreatBoss { get; set; }
    public string battleScene { get; set; } = "";
    public NPCBattleNovra? battleNovra { get; set; }

    /// <summary>The colour that tints the map. Its alpha is the tint's strength. Battles without a quest have no tint.</summary>
    public Color color { get; set; }

    public Color Light => Color.Lerp(Color.White, color.WithAlpha(1), color.A);

    /// <summary>The name of the map's object that holds the camera for ordinary waves.</summary>
    public string generalCamera { get; set; } = "";

    /// <summary>The name of the map's object that holds the camera for waves with a boss.</summary>
    public string bossCamera { get; set; } = "";

    /// <summary>The key of the effect that is shown when the boss enters.</summary>
    public string bossStageShow { get; set; } = "";

    /// <summary>How much of their maximum HP the living heroes regain between waves, in per cent.</summary>
    public int hpRecoveryScale { get; set; }

    /// <summary>By how many seconds the heroes' cool-downs get shorter between waves.</summary>
    public int skillsCD { get; set; }
    public string bgSound { get; set; } = "";
    public string Enemy_Position_normal { get; set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_subboss { get; set; } = PackedPaths.EnemyFormation;
    public string Enemy_Position_bigboss { get; set; } = PackedPaths.EnemyFormation;
    public string Friend_Position_normal { get; set; } = PackedPaths.FriendFormation;
    public string Friend_Position_subboss { get; set; } = PackedPaths.FriendFormation;
    public string Friend_Position_bigboss { get; set; } = PackedPaths.FriendFormation;

    protected BattleStageData? CurrentStage => GetStageDataOfIndex(stageDataOfIndex);

    /// <summary>Reads the server's reply to the start of the battle.</summary>
    public abstract void Decode(JsonNode obj);

    public virtual List<UserUnitData> GetFriendBattleData() => friendList;

    public virtual BattleStageData? GetStageDataOfIndex(int index) => stageDataList.ElementAtOrDefault(index);

    /// <summary>Goes on to the next wave and creates its enemies. Null after the last wave.</summary>
    public virtual List<UserUnitData>? NextEnemysBattleData()
    {
        stageDataOfIndex++;
        return CurrentStage?.enemyDrops.ConvertAll(CreateEnemy);
    }

    /// <summary>Adds what the current wave drops when it is won.</summary>
    public virtual void CurrentStageDrop(BattleDropData battleDropData)
    {
    }

    /// <summary>Adds an enemy to those that have been killed.</summary>
    public virtual void UnitDrop(UserUnitData unitData, List<BattleKillEnemyData> battleKillEnemys)
    {
    }

    public string FormationName(bool isFriend)
    {
        if (isHaveBigBoss) return isFriend ? Friend_Position_bigboss : Enemy_Position_bigboss;
        if (isHaveSubBoss) return isFriend ? Friend_Position_subboss : Enemy_Position_subboss;
        return isFriend ? Friend_Position_normal : Enemy_Position_normal;
    }

    protected abstract UserUnitData CreateEnemy(StageUnitData entry);

    protected static JsonObject ParseObject(string text) =>
        JsonNode.Parse(text) as JsonObject ?? throw new FormatException($"Not a JSON object: {text}");
}
