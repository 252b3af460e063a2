namespace Yorunami.Client;

/// <summary>A fight against a raid boss. No reply describes it: it is built from the boss's record.</summary>
public sealed class BattleRaidEventQuestData : BattleNPCQuestData
{
    public BattleRaidEventQuestData(
        IReadOnlyList<UserUnitData?> unitList, IReadOnlyList<UnionSkillData?> unionSkillDatas, RaidEventData data)
        : base(unitList, unionSkillDatas)
    {
        (this.data, bossHp) = (data, data.surHp);
        isHaveBigBoss = true;
        data.CleanBattleCache();
        GetFightData();
    }

    public RaidEventData data { get; }

    /// <summary>What the boss had when the fight began. The record follows the guild's other fights meanwhile.</summary>
    public int bossHp { get; }

    public void GetFightData()
    {
        var enemy = MasterDataManage.Require<MRaidBoss>(data.bossId).mEnemy;
        var boss = new StageUnitData
        {
            index = 1,
            unitId = BattleStageData.UnitIdOf(wave: 1, place: 1),
            mEnemyId = enemy.id,
            dropGold = enemy.dropGold,
            killExp = enemy.killRewardUnitExp,
            isBoss = true,
            isSubBoss = true,
            isShowWarning = true,
        };
        stageDataList = [new BattleStageData { index = 1, enemyDrops = [boss] }];
        battleNum = 1;
        expIncreaseRate = 0;
        goldIncreaseRate = 0;
        StageChosenQuest();
    }
}
