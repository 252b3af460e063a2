namespace Yorunami.Client;

/// <summary>The quest that was just fought: whether it can be fought again, at what cost, and what follows it.</summary>
public static class Rematch
{
    /// <summary>None in a dungeon.</summary>
    public static MChapterQuest? StoryQuest => Page.questType switch
    {
        QuestType.NormalNPC => Page.selectQuest,
        QuestType.HardNPC => Page.selectHardQuest,
        _ => null,
    };

    public static DungeonQuest? DungeonQuest => Page.questType == QuestType.Special ? Page.specialQuest : null;

    public static DungeonType Entrance => DungeonQuest is null ? DungeonType.None : (DungeonType)Page.specialQuestType;

    public static QuestCaption Caption => StoryQuest is { } quest ? QuestCaption.Of(quest)
        : DungeonQuest is { } stage ? QuestCaption.Of(stage)
        : new QuestCaption();

    public static NPCBattleNovra? Scenes => StoryQuest?.battleNovra ?? DungeonQuest?.battleNovra;

    public static int Cost => StoryQuest?.ap ?? DungeonQuest?.mission_en ?? 0;

    public static bool HasLimit => Entrance == DungeonType.DungeonEvent && Dungeon?.limit_clear >= 1;

    public static bool HasFurtherChallenge => Entrance == DungeonType.DungeonChallenge && GetNextChanllenge() is not null;

    /// <summary>An event's clears are used up, or the stage has closed meanwhile.</summary>
    public static bool IsOver => Entrance switch
    {
        DungeonType.DungeonEvent => GetLimitClearTime() <= 0 || CheckDungeonIsTimeOut(),
        DungeonType.DungeonNormal => CheckDungeonIsTimeOut(),
        _ => false,
    };

    /// <summary>After a win: nothing is left to do in this dungeon.</summary>
    public static bool IsComplete =>
        Entrance == DungeonType.DungeonEvent ? IsOver : Entrance == DungeonType.DungeonChallenge && !HasFurtherChallenge;

    private static MyPageManager Page => MyPageManager.GetInstance();

    private static DungeonItemData? Dungeon => Page.dungenonItemData;

    private static EventProcessItem? EventProgress => DataManage.GetInstance().dungeonEventProcess?.eventProcessList
        .Find(item => item.mDungeonEventQuestId == DungeonQuest?.id);

    /// <summary>None after a chapter's last quest: the next district is entered from the map.</summary>
    public static MChapterQuest? GetNextBattle() => StoryQuest is { } quest
        ? QuestProgress.All(quest is MQuestHard)
            .FirstOrDefault(next => next.mChapterId == quest.mChapterId && next.questIndex == quest.questIndex + 1)
        : null;

    public static DungeonQuest? GetNextChanllenge() => Dungeon?.dungeonType == Entrance
        ? Dungeon.dungeonQuest.SkipWhile(quest => quest.id != DungeonQuest?.id || quest.next_m_quest_id == 0)
            .ElementAtOrDefault(1)
        : null;

    /// <summary>The clears that are left; 1 where there is no limit.</summary>
    public static int GetLimitClearTime() => HasLimit ? Dungeon!.limit_clear - (EventProgress?.clearTimes ?? 0) : 1;

    public static bool CheckDungeonIsTimeOut() => Dungeon is { } dungeon
        && (MapSpecialQuest.CheckTimeOver(dungeon)
            || dungeon.daily_dungeon_open_day is not 0 and var day && day != (int)GlobalManager.GetInstance().NowDateTime.DayOfWeek);

    public static void Choose(MChapterQuest quest)
    {
        if (quest is MQuestHard hard) Page.selectHardQuest = hard;
        else Page.selectQuest = (MQuest)quest;
    }

    /// <summary>Says whether the chosen quest will tell its story.</summary>
    public static void SetNewQuestFlag(bool wasWon) => Page.nowQuestIsNew = Entrance switch
    {
        DungeonType.DungeonEvent => EventProgress is null,
        DungeonType.DungeonChallenge => !wasWon,
        DungeonType.DungeonNormal => !QuestProgress.IsCleared(DungeonQuest!),
        _ => StoryQuest is { } quest ? !QuestProgress.IsCleared(quest) : Page.nowQuestIsNew,
    };
}
