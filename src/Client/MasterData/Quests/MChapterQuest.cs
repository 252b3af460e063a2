namespace Yorunami.Client;

/// <summary>
/// A quest of the story, normal or hard. Later quests have higher ids, so a single id says how far a player has come.
/// </summary>
public abstract class MChapterQuest : MQuestStaging, IQuestStaging
{
    public int mChapterId { get; private set; }
    public int questIndex { get; private set; }

    /// <summary>The id of the next quest, or 0 for the last one of the table.</summary>
    [AttName("next_m_quest_id")] public int nextQuestId { get; private set; }

    /// <summary>How much stamina the quest costs.</summary>
    [AttName("mission_en")] public int ap { get; private set; }

    /// <summary>How many waves of enemies the quest has.</summary>
    public int battleNum { get; private set; }

    public int mEnemyId1 { get; private set; }
    public int appearanceRate1 { get; private set; }
    public int mEnemyId2 { get; private set; }
    public int appearanceRate2 { get; private set; }
    public int mEnemyId3 { get; private set; }
    public int appearanceRate3 { get; private set; }
    public int mEnemyId4 { get; private set; }
    public int appearanceRate4 { get; private set; }
    public int mEnemyId5 { get; private set; }
    public int appearanceRate5 { get; private set; }
    public int mEnemyId6 { get; private set; }
    public int appearanceRate6 { get; private set; }
    public int enemyNumMin { get; private set; }
    public int enemyNumMax { get; private set; }

    /// <summary>The wave with the sub-boss, counted from 1, or 0 if there is none.</summary>
    [AttName("sub_boss_wave_index")] public int subBossBattleIndex { get; private set; }

    public int mEnemyIdBoss { get; private set; }
    [AttName("m_reward_id_clear")] public int mRewardIdClearReward { get; private set; }
    public int mRewardIdFirstClear { get; private set; }
    [AttName("scene")] public string battleScene { get; private set; } = "";
    public bool isGreatBoss { get; private set; }

    public abstract int SubBossId { get; }

    public List<int> mEnemyIds => [mEnemyId1, mEnemyId2, mEnemyId3, mEnemyId4, mEnemyId5, mEnemyId6];

    public List<int> appearanceRates =>
        [appearanceRate1, appearanceRate2, appearanceRate3, appearanceRate4, appearanceRate5, appearanceRate6];

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mChapterId = row.Int(1);
        questIndex = row.Int(2);
        nextQuestId = row.OptionalInt(3);
        ap = row.Int(6);
        battleNum = row.Int(7);

        // Of the cells for the six enemies, only the first may be empty. The others have a 0 for no enemy.
        mEnemyId1 = row.OptionalInt(8);
        appearanceRate1 = row.Int(9);
        mEnemyId2 = row.Int(10);
        appearanceRate2 = row.Int(11);
        mEnemyId3 = row.Int(12);
        appearanceRate3 = row.Int(13);
        mEnemyId4 = row.Int(14);
        appearanceRate4 = row.Int(15);
        mEnemyId5 = row.Int(16);
        appearanceRate5 = row.Int(17);
        mEnemyId6 = row.Int(18);
        appearanceRate6 = row.Int(19);
        enemyNumMin = row.Int(20);
        enemyNumMax = row.Int(21);
        subBossBattleIndex = row.OptionalInt(22);

        // Column 23 is the sub-boss. MQuest keeps it as a text, and MQuestHard as a number.
        mEnemyIdBoss = row.Int(24);
        mRewardIdClearReward = row.Int(25);
        battleScene = row[26];
        isGreatBoss = row.NumberFlag(37);

        // This reward is only shown. So a cell that is no number counts as 0, instead of making the whole table fail.
        mRewardIdFirstClear = int.TryParse(row[39], out int reward) ? reward : 0;
    }
}
