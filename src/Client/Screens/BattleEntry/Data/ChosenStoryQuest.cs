namespace Yorunami.Client;

/// <summary>A normal or a hard quest of a district.</summary>
public sealed record ChosenStoryQuest(MChapterQuest Quest, bool IsNew) : ChosenMapQuest(IsNew)
{
    public override QuestType Type => IsHard ? QuestType.HardNPC : QuestType.NormalNPC;

    public override QuestCaption Caption => QuestCaption.Of(Quest);

    public override IQuestStaging Staging => Quest;

    public override int Waves => Quest.battleNum;

    public override int Cost => Quest.ap;

    public override QuestBriefing Briefing => new()
    {
        EnemyIds = Quest.mEnemyIds,
        ChiefId = Quest.mEnemyIdBoss != 0 ? Quest.mEnemyIdBoss : Quest.SubBossId,
        ClearRewardId = Quest.mRewardIdClearReward,
        FirstClearRewardId = QuestProgress.IsCleared(Quest) ? 0 : Quest.mRewardIdFirstClear,
    };

    public override UIShowType MapScreen => UIShowType.Quest;

    /// <summary>None after a chapter's last quest: the next district is entered from the map.</summary>
    public override ChosenMapQuest? GetNextBattle() =>
        QuestProgress.After(Quest) is { } next && next.mChapterId == Quest.mChapterId ? Of(next) : null;

    public MChapter District => MasterDataManage.Require<MChapter>(Quest.mChapterId);

    /// <summary>The first clear of a chapter's last quest lights the next district of the map.</summary>
    public MChapter? OpenedDistrict => QuestProgress.After(Quest) is MQuest next && next.mChapterId != Quest.mChapterId
        ? MasterDataManage.Require<MChapter>(next.mChapterId)
        : null;

    /// <summary>As soon as it is told: the map must learn of its new district even if the player quits now.</summary>
    /// <returns>That district, if any.</returns>
    public MChapter? NoteFirstClear()
    {
        if (OpenedDistrict is { } district) MyPageManager.GetInstance().OpenAreanId = district.chapterIndex;
        return OpenedDistrict;
    }

    private bool IsHard => Quest is MQuestHard;

    public static ChosenStoryQuest Of(MChapterQuest quest) => new(quest, IsNew: !QuestProgress.IsCleared(quest));

    public override QuestStartAPI AskForBattle(Component asker, BattleTeam team) =>
        asker.Ask<StartBattleApi>(request => request.Request(Quest.id, difficulty: IsHard ? 1 : 0, team));

    public override string ReportPath(bool isWin) => isWin ? ApiPaths.BATTLE_VICTORY_NPC : ApiPaths.BATTLE_DEFEAT_NPC;

    public override ChosenMapQuest Again(bool wasWon) => Of(Quest);
}
