namespace Yorunami.Client;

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

    /// <summary>
    /// The next quest of the same chapter, or null after the chapter's last one. The next chapter is entered from the map.
    /// </summary>
    public override ChosenMapQuest? GetNextBattle()
    {
        var next = QuestProgress.After(Quest);
        return next is not null && next.mChapterId == Quest.mChapterId ? Of(next) : null;
    }

    /// <summary>The record of the quest's chapter. Each chapter takes place in a district of its own.</summary>
    public MChapter District => MasterDataManage.Require<MChapter>(Quest.mChapterId);

    /// <summary>
    /// The district that opens when this quest is cleared for the first time. Only the last quest of a chapter opens one.
    /// </summary>
    public MChapter? OpenedDistrict
    {
        get
        {
            if (IsHard) return null;

            var next = QuestProgress.After(Quest);
            if (next is null || next.mChapterId == Quest.mChapterId) return null;
            return MasterDataManage.Require<MChapter>(next.mChapterId);
        }
    }

    /// <summary>
    /// Remembers the district that the first clear has opened, so that the map presents it even if the player quits now.
    /// </summary>
    public MChapter? NoteFirstClear()
    {
        var opened = OpenedDistrict;

        // Despite its name, OpenAreanId is no id.
        if (opened is not null) MyPageManager.GetInstance().OpenAreanId = opened.chapterIndex;
        return opened;
    }

    private bool IsHard => Quest is MQuestHard;

    public static ChosenStoryQuest Of(MChapterQuest quest) => new(quest, IsNew: !QuestProgress.IsCleared(quest));

    public override QuestStartAPI AskForBattle(Component asker, BattleTeam team) =>
        asker.Ask<StartBattleApi>(request => request.Request(Quest.id, difficulty: IsHard ? 1 : 0, team));

    public override string ReportPath(bool isWin) => isWin ? ApiPaths.BATTLE_VICTORY_NPC : ApiPaths.BATTLE_DEFEAT_NPC;

    public override ChosenMapQuest Again(bool wasWon) => Of(Quest);
}
