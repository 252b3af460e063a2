using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The set-up of a story, hard or dungeon quest, or of the tutorial's first battle.</summary>
public class BattleNPCQuestData(IReadOnlyList<UserUnitData?> unitList, IReadOnlyList<UnionSkillData?> unionSkillDatas)
    : BattleQuestData(unitList, unionSkillDatas)
{
    public int questId { get; private set; }

    public UserUnitData? friendUnit { get; private set; }

    public List<DiscData> friendUnitDiscs { get; private set; } = [];

    public override void Decode(JsonNode obj)
    {
        var quest = obj.AsObject();

        // A reply without this key is refused. If no friend has lent a unit, the key is there, and its value is null.
        quest.RequireKeys("friendUnit");
        questId = quest.Int("questId");
        Log.LogInfo("questId==========", questId);
        TakeStagingOfChosenQuest();
        if (quest.Object("friendUnit") is { } support) DecodeFriendUnit(support);
        stageDataList = [.. quest.Objects("waves").Select(WaveOf)];
        battleNum = stageDataList.Count;
        expIncreaseRate = quest.Float("expIncreaseRate", expIncreaseRate);
        goldIncreaseRate = quest.Float("goldIncreaseRate", goldIncreaseRate);
    }

    public override BattleStageData? GetStageDataOfIndex(int index)
    {
        if (index < 0) Log.Err("GetStageDataOfIndex:", index);

        return base.GetStageDataOfIndex(index);
    }

    public override List<UserUnitData>? NextEnemysBattleData()
    {
        var enemies = base.NextEnemysBattleData();
        Log.Warning(enemies is null ? "<color=#00ffffff>没有数据</color>" : "<color=#00ffffff>有数据</color>");
        if (enemies is [.., var last])
        {
            // A boss is always the last enemy of its wave. After a sub-boss, the later waves still use a sub-boss's positions.
            isHaveBigBoss = last.isBoss;
            isHaveSubBoss |= enemies.Exists(enemy => enemy.isSubBoss);
        }

        return enemies;
    }

    public override void UnitDrop(UserUnitData unitData, List<BattleKillEnemyData> battleKillEnemys)
    {
        // The "pos" of an enemy is its position in its own wave. In another wave, the entry there has another id.
        var entry = CurrentStage?.enemyDrops.ElementAtOrDefault(unitData.pos);
        if (entry is null || entry.unitId != unitData.unitId) return;

        // An enemy that was raised and is killed again drops nothing more.
        var kill = new BattleKillEnemyData(stageDataOfIndex + 1, entry.index, unitData.mUnitId);
        if (!battleKillEnemys.Contains(kill)) battleKillEnemys.Add(kill);
    }

    public override void CurrentStageDrop(BattleDropData battleDropData)
    {
        if (CurrentStage?.treasureBoxData is not { } box) return;
        battleDropData.treasureBoxDataList.Add(box);
        BattleUIManage.instance?.RefreshBoxNum();
        BattleSounds.Play(BattleSounds.GetItem);
        BattleUIManage.instance?.ShowGetBoxEff(box);
    }

    protected override UserUnitData CreateEnemy(StageUnitData entry) => entry.CreateUnit(isNpc: true);

    protected void TakeStagingOfChosenQuest()
    {
        TakeStaging(MyPageManager.GetInstance().Chosen!.Staging);

        if (TutorialViewController.Inst.curStep == TutorialViewController.MType.battleTutorial) bossCamera = generalCamera;
    }

    private static BattleStageData WaveOf(JsonObject json)
    {
        var wave = new BattleStageData();
        wave.Decode(json);
        return wave;
    }

    private void TakeStaging(IQuestStaging quest)
    {
        battleScene = quest.battleScene;
        battleNovra = quest.battleNovra;
        color = quest.color;
        generalCamera = quest.generalCamera;
        bossCamera = quest.bossCamera;
        bossStageShow = quest.bossStageShow;
        hpRecoveryScale = quest.hpRecoveryScale;
        skillsCD = quest.skillsCD;
        bgSound = quest.bgSound;
        isHaveGreatBoss = quest.isGreatBoss;
        Enemy_Position_normal = quest.Enemy_Position_normal;
        Enemy_Position_subboss = quest.Enemy_Position_subboss;
        Enemy_Position_bigboss = quest.Enemy_Position_bigboss;
        Friend_Position_normal = quest.Friend_Position_normal;
        Friend_Position_subboss = quest.Friend_Position_subboss;
        Friend_Position_bigboss = quest.Friend_Position_bigboss;
    }

    // The team already has another record of the lent unit, which is replaced.
    private void DecodeFriendUnit(JsonObject support)
    {
        var unit = new UserUnitData();
        unit.DecodeByPlayerUnit(support.Object("unit") ?? throw new FormatException("The friend's unit is missing."));
        friendUnit = unit;
        friendUnitDiscs = [.. support.Objects("equipments").Select(StageUnitData.DiscOf)];
        var place = friendList.FindIndex(member => member.unitId == unit.unitId);
        if (place < 0) return;

        unit.pos = friendList[place].pos;
        unit.isLeader = friendList[place].isLeader;
        friendList[place] = unit;
    }
}
