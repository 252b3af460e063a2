using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The battle about to be fought, and its books while it is fought. It outlives the change of scene: a start reply fills it,
/// the battle reads it, and the result screens read it afterwards.
/// </summary>
public sealed class BattleData : AbsSingleBase<BattleData>
{
    public List<UserUnitData> friends { get; private set; } = [];

    /// <summary>The enemies of the current wave; none once the last wave is done.</summary>
    public List<UserUnitData>? enemys { get; private set; }

    /// <summary>A team's two places for union skills, which may be empty.</summary>
    public IReadOnlyList<UnionSkillData?> unionSkillDatas
    {
        get;
        private set => (field, HasUnionSkills) = (value, value.Any(skill => skill?.skillData?.unitSkill is not null));
    } = [];

    public bool HasUnionSkills { get; private set; }

    /// <summary>Unset before the first battle; only the three mode tests may be asked then.</summary>
    public BattleQuestData questData { get; private set; } = null!;

    public BattleDropData battleDropData { get; private set; } = new();

    public List<BattleKillEnemyData> battleKillEnemys { get; private set; } = [];

    public int UnionSkillsUsed { get; set; }

    /// <summary>The places of the player's units that had fallen at the end.</summary>
    public List<int> deadMembers { get; set; } = [];

    public List<int> allMembers { get; set; } = [];

    public bool isBunusWave { get; set; }

    /// <summary>The tutorial's first battle; the tutorial says so after the set-up.</summary>
    public bool isTutorial { get; set; }

    public string battleScene => questData.battleScene;

    public int stageDataOfIndex => questData.stageDataOfIndex;

    public int battleNum => questData.battleNum;

    public NPCBattleNovra? battleNovra => questData.battleNovra;

    public bool isHaveGreatBoss => questData.isHaveGreatBoss;

    public bool isBossBattle => questData.isHaveBigBoss;

    public bool isSubBossBattle => questData.isHaveSubBoss;

    public bool isPVP => questData is BattlePVPQuestData;

    public bool isArena => questData is BattleArenaQuestData;

    public bool isRaid => questData is BattleRaidEventQuestData;

    public bool IsLastWave => stageDataOfIndex + 1 >= questData.stageDataList.Count;

    /// <summary>The gold that the kills so far have dropped.</summary>
    public int DroppedGold => (int)MathF.Ceiling(battleKillEnemys.Sum(GoldOf) * questData.goldIncreaseRate);

    public void NPCDecode(JsonNode obj, IReadOnlyList<UserUnitData?> team, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattleNPCQuestData(team, unionSkills), obj);

    public void PVEDecode(JsonNode obj, IReadOnlyList<UserUnitData?> team, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattleArenaQuestData(team, unionSkills), obj);

    /// <summary>Two against two: the partner's record carries the keys of the match.</summary>
    public void PVPDecode(
        JsonNode obj, IReadOnlyList<UserUnitData?> team, PVPUserData friendData, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattlePVPQuestData(team, friendData, unionSkills), obj);

    /// <summary>One against one: the keys come with the match message.</summary>
    public void PVPDecode(
        JsonNode obj, IReadOnlyList<UserUnitData?> team, PvpMatchKeys keys, IReadOnlyList<UnionSkillData?> unionSkills) =>
        Decode(new BattlePVPQuestData(team, keys, unionSkills), obj);

    public void CreatRaidEvent(BattleRaidEventQuestData data) => SetUp(data);

    public void InitFriendBattleData()
    {
        friends = questData.GetFriendBattleData();
        unionSkillDatas = questData.unionSkillDatas;
    }

    public void NextEnemysBattleData() => enemys = questData.NextEnemysBattleData();

    public void UnitDrop(UserUnitData unitData) => questData.UnitDrop(unitData, battleKillEnemys);

    public void StageWinOrLose(bool isWin)
    {
        if (isWin) questData.CurrentStageDrop(battleDropData);
    }

    private static int GoldOf(BattleKillEnemyData kill) => MasterDataManage.GetMasterData<MEnemy>(kill.mEnemyId)?.dropGold ?? 0;

    // A reply that can't be read leaves the last battle in place.
    private void Decode(BattleQuestData quest, JsonNode obj)
    {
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
        deadMembers = allMembers = [];
        isBunusWave = false;
        isTutorial = false;
    }
}
