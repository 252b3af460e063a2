namespace Yorunami.Server;

/// <summary>Knows which quests a player has cleared and may start. Quest ids rise along the story and within a dungeon.</summary>
internal sealed class QuestPath(QuestTables tables, Festival festival, Merits merits)
{
    public bool IsOpen(Player player, Quest quest, long now) => quest.Kind switch
    {
        QuestKind.Normal => FollowsCleared(player, quest),
        QuestKind.Hard => quest.Index > 1 ? FollowsCleared(player, quest) : IsHardChapterOpen(player, quest.Group),
        _ => IsDungeonQuestOpen(player, quest, now),
    };

    public static bool IsCleared(Player player, Quest quest)
    {
        var furthestId = quest.Kind == QuestKind.Dungeon
            ? player.Dungeons.Find(progress => progress.DungeonId == quest.Group)?.QuestId
            : StoryProgress(player, quest)?.QuestId;
        return furthestId is not null && quest.Id <= furthestId;
    }

    /// <summary>
    /// Records that a player has won a quest, and returns whether they have cleared it for the first time. For a festival's quest
    /// this is always false.
    /// </summary>
    public bool RecordWin(Player player, Quest quest)
    {
        if (festival.Holds(quest))
        {
            festival.CountWin(player, quest);
            return false;
        }

        if (IsCleared(player, quest)) return false;

        Advance(player, quest);
        return true;
    }

    /// <summary>Makes a quest the furthest one that the player has cleared in its part of the story or in its dungeon.</summary>
    public void Advance(Player player, Quest quest)
    {
        if (quest.Kind == QuestKind.Dungeon)
        {
            player.Dungeons.RemoveAll(progress => progress.DungeonId == quest.Group);
            player.Dungeons.Add(new DungeonProgress(quest.Group, quest.Id));
            return;
        }

        var story = StoryProgress(player, quest);
        if (story is null)
        {
            story = new QuestProgress { IsHard = quest.Kind == QuestKind.Hard };
            player.Progress.Add(story);
        }

        story.ChapterId = quest.Group;
        story.QuestIndex = quest.Index;
        story.QuestId = quest.Id;

        // This list is only for clients.
        if (!story.OpenChapters.Contains(quest.Group)) story.OpenChapters.Add(quest.Group);
        RecordClearedChapters(player);
    }

    public void RecordClearedChapters(Player player)
    {
        merits.Reach(player, Merit.ChaptersCleared, ClearedChapters(QuestKind.Normal));
        merits.Reach(player, Merit.HardChaptersCleared, ClearedChapters(QuestKind.Hard));

        int ClearedChapters(QuestKind kind)
        {
            var chapters = tables.Quests.Values.Where(quest => quest.Kind == kind).GroupBy(quest => quest.Group);
            return chapters.Count(quests => quests.All(quest => IsCleared(player, quest)));
        }
    }

    // The record of the furthest quest that the player has cleared, or null. All normal quests are cleared in one order, and
    // share a record. The hard quests of several chapters can be open at the same time, so there is a record for each chapter.
    private static QuestProgress? StoryProgress(Player player, Quest quest) => quest.Kind == QuestKind.Hard
        ? player.Progress.Find(progress => progress.IsHard && progress.ChapterId == quest.Group)
        : player.Progress.Find(progress => !progress.IsHard);

    // Also true if there is no quest before this one.
    private bool FollowsCleared(Player player, Quest quest) =>
        tables.Quests.Values.Where(before => before.NextId == quest.Id).All(before => IsCleared(player, before));

    private bool IsDungeonQuestOpen(Player player, Quest quest, long now)
    {
        if (!Unlocks.IsOpen(player, Unlock.SpecialStages) || !tables.Dungeons[quest.Group].IsOpenAt(now)) return false;

        return festival.Holds(quest) ? Festival.HasClearsLeft(player, quest) : FollowsCleared(player, quest);
    }

    // A chapter's hard quests open when the player has cleared all of its normal quests, and the first hard quest of the chapter
    // before it.
    private bool IsHardChapterOpen(Player player, int chapter)
    {
        var normal = tables.Quests.Values.Where(quest => quest.Kind == QuestKind.Normal && quest.Group == chapter);
        var hardBefore = tables.Quests.Values
            .Where(quest => quest is { Kind: QuestKind.Hard, Index: 1 } && quest.Group == chapter - 1);
        return normal.Concat(hardBefore).All(quest => IsCleared(player, quest));
    }
}
