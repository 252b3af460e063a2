using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The latest battle: its set-up, and what it has dropped so far. The server's reply to the start fills it, the battle
/// reads and updates it, and the result screens read it afterwards. So it has to outlive the change of scene.
/// </summary>
public sealed class BattleData : AbsSingleBase<BattleData>
{
    /// <summary>All units of the player's side, those of a partner and a friend's lent unit included.</summary>
    public List<UserUnitData> friends { get; private set; } = [];

    /// <summary>The enemies of the current wave, or null after the last wave.</summary>
    public List<UserUnitData>? enemys { get; private set; }

    /// <summary>The union skills in the team's slots; null in an empty one.</summary>
    public IReadOnlyList<UnionSkillData?> unionSkillDatas { get; private set; } = [];

    public bool HasUnionSkills { get; private set; }

    /// <summary>
    /// The part of the set-up that depends on the mode. Null before the first battle: until then only <see cref="isPVP"/>,
    /// <see cref="isArena"/> and <see cref="isRaid"/> may be asked.
    /// </summary>
    public BattleQuestData questData { get; private set; } = null!;

    public BattleDropData battleDropData { get; private set; } = new();

    public List<BattleKillEnemyData> battleKillEnemys { get; private set; } = [];

    public int UnionSkillsUsed { get; set; }

    /// <summary>The player's units that were dead at the end, by the numbers of their places. Empty until then.</summary>
    public List<int> deadMembers { get; set; } = [];

    /// <summary>All the player's units, by the numbers of their places. Empty until the battle's end.</summary>
    public List<int> allMembers { get; set; } = [];

    /// <summary>Whether the current wave is a bonus wave of the arena. At present the arena has none.</summary>
    public bool isBunusWave { get; set; }

    /// <summary>Whether this is the tutorial's first battle. The tutorial sets it after the set-up, which resets it.</summary>
    public bool isTutorial { get; set; }

    /// <summary>The path of the map's template.</summary>
    public string battleScene => questData.battleScene;

    /// <inheritdoc cref="BattleQuestData.stageDataOfIndex"/>
    public int stageDataOfIndex => questData.stageDataOfIndex;

    /// <inheritdoc cref="BattleQuestData.battleNum"/>
    public int battleNum => questData.battleNum;

    public NPCBattleNovra? battleNovra => questData.battleNovra;

    /// <inheritdoc cref="BattleQuestData.isHaveGreatBoss"/>
    public bool isHaveGreatBoss => questData.isHaveGreatBoss;

    /// <inheritdoc cref="BattleQuestData.isHaveBigBoss"/>
    public bool isBossBattle => questData.isHaveBigBoss;

    /// <inheritdoc cref="BattleQuestData.isHaveSubBoss"/>
    public bool isSubBossBattle => questData.isHaveSubBoss;

    public bool isPVP => questData is BattlePVPQuestData;

    public bool isArena => questData is BattleArenaQuestData;

    public bool isRaid => questData is BattleRaidEventQuestData;

    public bool IsLastWave => stageDataOfIndex + 1 >= questData.stageDataList.Count;

    public int DroppedGold => (int)MathF.Ceiling(battleKillEnemys.Sum(GoldOf) * questData.goldIncreaseRate);

    /// <summary>Sets up a quest, or the tutorial's first battle.</summary>
    public void NPCDecode(JsonNode obj, IReadOnlyList<UserUnitData?> team, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattleNPCQuestData(team, unionSkills), obj);

    /// <summary>Sets up an arena fight.</summary>
    public void PVEDecode(JsonNode obj, IReadOnlyList<UserUnitData?> team, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattleArenaQuestData(team, unionSkills), obj);

    /// <summary>Sets up a live match of two against two. The partner's data hold the keys of the match.</summary>
    public void PVPDecode(
        JsonNode obj, IReadOnlyList<UserUnitData?> team, PVPUserData friendData, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattlePVPQuestData(team, friendData, unionSkills), obj);

    /// <summary>Sets up a live match of one against one.</summary>
    public void PVPDecode(
        JsonNode obj, IReadOnlyList<UserUnitData?> team, PvpMatchKeys keys, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattlePVPQuestData(team, keys, unionSkills), obj);

    public void CreatRaidEvent(BattleRaidEventQuestData data) => SetUp(data);

    public void InitFriendBattleData()
    {
        friends = questData.GetFriendBattleData();
        unionSkillDatas = questData.unionSkillDatas;
        HasUnionSkills = unionSkillDatas.Any(skill => skill?.skillData?.unitSkill is not null);
    }

    public void NextEnemysBattleData() => enemys = questData.NextEnemysBattleData();

    public void UnitDrop(UserUnitData unitData) => questData.UnitDrop(unitData, battleKillEnemys);

    public void StageWinOrLose(bool isWin)
    {
        if (isWin) questData.CurrentStageDrop(battleDropData);
    }

    private static int GoldOf(BattleKillEnemyData kill) => MasterDataManage.GetMasterData<MEnemy>(kill.mEnemyId)?.dropGold ?? 0;

    private void Decode(BattleQuestData quest, JsonNode obj)
    {
        // This comes first: it throws if the reply can't be read, and then the data of the last battle stay.
        quest.Decode(obj);
        SetUp(quest);
    }

    private void SetUp(BattleQuestData quest)
    {
        questData = quest;
        InitFriendBattleData();
        NextEnemysBattleData();
        battleDropData = new BattleDropData();
        battleKillEnemys = [];
        UnionSkillsUsed = 0;
        deadMembers = [];
        allMembers = [];
        isBunusWave = false;
        isTutorial = false;
    }
}
