namespace Yorunami.Client;

/// <summary>The set-up of a fight against a raid boss. It comes from the tables, not from a reply of the server.</summary>
public sealed class BattleRaidEventQuestData : BattleNPCQuestData
{
    public BattleRaidEventQuestData(
        IReadOnlyList<UserUnitData?> unitList, IReadOnlyList<UnionSkillData?> unionSkillDatas, RaidEventData data)
        : base(unitList, unionSkillDatas)
    {
        this.data = data;
        bossHp = data.surHp;
        isHaveBigBoss = true;
        data.CleanBattleCache(); // Forgets the damage and the points of the last fight.
        GetFightData();
    }

    public RaidEventData data { get; }

    /// <summary>
    /// The boss's HP when the fight began. The HP in <see cref="data"/> can fall meanwhile, because other guild members fight the
    /// same boss.
    /// </summary>
    public int bossHp { get; }

    /// <summary>Sets up the fight's only wave: the boss.</summary>
    public void GetFightData()
    {
        var enemy = MasterDataManage.Require<MRaidBoss>(data.bossId).mEnemy;

        // The boss is marked as a sub-boss too, but isBoss alone decides where the units stand.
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
        TakeStagingOfChosenQuest();
    }
}
