namespace Yorunami.Client;

/// <summary>What the tables tell of the chosen quest before it is fought.</summary>
public sealed record QuestBriefing(QuestCaption Caption, string Stage, int Waves, int Energy, string StoryLabel = "")
{
    /// <summary>What the stage is seen in, here as in the battle.</summary>
    public Color Light { get; private init; } = Color.White;

    public IEnumerable<int> EnemyIds { get; private init; } = [];

    /// <summary>The boss or the sub-boss; 0 without one, as for the rewards.</summary>
    public int ChiefId { get; private init; }

    public int ClearRewardId { get; private init; }

    /// <summary>What a festival's stage is fought for.</summary>
    public int FestivalCoins { get; private init; }

    /// <summary>0 once the player has had it.</summary>
    public int FirstClearRewardId { get; private init; }

    /// <summary>A raid's enemy, which no table of enemies has.</summary>
    public MEnemy? RaidBoss { get; private init; }

    public MEnemy? Chief => RaidBoss ?? (ChiefId == 0 ? null : MasterDataManage.GetMasterData<MEnemy>(ChiefId));

    public IEnumerable<MEnemy> Enemies =>
        EnemyIds.Where(id => id != 0).Select(id => MasterDataManage.GetMasterData<MEnemy>(id)).OfType<MEnemy>();

    /// <exception cref="InvalidOperationException">No quest is chosen.</exception>
    public static QuestBriefing OfChosenQuest() => MyPageManager.GetInstance() switch
    {
        { questType: QuestType.NormalNPC, selectQuest: { } quest } => Of(quest, quest.mEnemyIdSubBoss.ToInt()),
        { questType: QuestType.HardNPC, selectHardQuest: { } quest } => Of(quest, quest.mEnemyIdSubBoss),
        { questType: QuestType.Special, specialQuest: { } quest } => Of(quest),
        { questType: QuestType.Raid, selectRaidData.baseData: { } boss } => Of(boss),
        _ => throw new InvalidOperationException("no quest is chosen"),
    };

    private static QuestBriefing Of(MChapterQuest quest, int subBossId) =>
        new(QuestCaption.Of(quest), quest.battleScene, quest.battleNum, quest.ap, quest.battleNovra.novraPreBattle)
        {
            Light = quest.color,
            EnemyIds = quest.mEnemyIds,
            ChiefId = quest.mEnemyIdBoss != 0 ? quest.mEnemyIdBoss : subBossId,
            ClearRewardId = quest.mRewardIdClearReward,
            FirstClearRewardId = QuestProgress.IsCleared(quest) ? 0 : quest.mRewardIdFirstClear,
        };

    // An event's quests come from the server, which doesn't say who waits there.
    private static QuestBriefing Of(DungeonQuest quest)
    {
        var row = MasterDataManage.All<MDungeonQuest>().FirstOrDefault(each => each.id == quest.id);
        return new(QuestCaption.Of(quest), quest.battleScene, quest.battle_num, quest.mission_en, quest.battleNovra.novraPreBattle)
        {
            EnemyIds = row is null ? [] : [row.m_enemy_id_1, row.m_enemy_id_2, row.m_enemy_id_3],
            ChiefId = row?.m_enemy_id_boss ?? 0,
            FestivalCoins = quest.clear_coins,
            FirstClearRewardId = QuestProgress.IsCleared(quest) ? 0 : row?.m_reward_id_first_clear ?? 0,
        };
    }

    private static QuestBriefing Of(MRaidBoss boss)
    {
        var staging = MasterDataManage.Require<MQuest>(BattleRaidEventQuestData.StagingQuestId);
        return new(new QuestCaption(LanguageManager.Get("hudRaid"), Name: boss.name), staging.battleScene, Waves: 1, boss.mission_en)
        {
            Light = staging.color,
            RaidBoss = boss.mEnemy,
        };
    }
}
