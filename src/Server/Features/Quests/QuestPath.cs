namespace Yorunami.Server;

/// <summary>Which quests a player has cleared and may start. Ids rise along the story and within a dungeon.</summary>
internal sealed class QuestPath(QuestTables tables, Festival festival, Merits merits)
{
    public bool IsOpen(Player player, Quest quest, long now) => quest.Kind switch
    {
        QuestKind.Normal => FollowsCleared(player, quest),
        QuestKind.Hard => quest.Index > 1 ? FollowsCleared(player, quest) : IsHardOpen(player, quest.Group),
        _ => Unlocks.IsOpen(player, Unlock.SpecialStages)
            && tables.Dungeons[quest.Group].IsOpenAt(now)
            && (festival.Holds(quest) ? Festival.HasClearsLeft(player, quest) : FollowsCleared(player, quest)),
    };

    public static bool IsCleared(Player player, Quest quest) => quest.Id <= (quest.Kind == QuestKind.Dungeon
        ? player.Dungeons.Find(progress => progress.DungeonId == quest.Group)?.QuestId
        : StoryProgress(player, quest)?.QuestId);

    /// <summary>Says whether it was the quest's first clear; a festival has none.</summary>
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

    public void Advance(Player player, Quest quest)
    {
        if (quest.Kind == QuestKind.Dungeon)
        {
            player.Dungeons.RemoveAll(progress => progress.DungeonId == quest.Group);
            player.Dungeons.Add(new DungeonProgress(quest.Group, quest.Id));
            return;
        }

        if (StoryProgress(player, quest) is not { } story)
            player.Progress.Add(story = new QuestProgress { IsHard = quest.Kind == QuestKind.Hard });
        (story.ChapterId, story.QuestIndex, story.QuestId) = (quest.Group, quest.Index, quest.Id);
        if (!story.OpenChapters.Contains(quest.Group)) story.OpenChapters.Add(quest.Group);
        CountChapters(player);
    }

    public void CountChapters(Player player)
    {
        merits.Reach(player, Merit.ChaptersCleared, ClearedChapters(QuestKind.Normal));
        merits.Reach(player, Merit.HardChaptersCleared, ClearedChapters(QuestKind.Hard));

        int ClearedChapters(QuestKind kind) => tables.Quests.Values.Where(quest => quest.Kind == kind)
            .GroupBy(quest => quest.Group).Count(chapter => chapter.All(quest => IsCleared(player, quest)));
    }

    private static QuestProgress? StoryProgress(Player player, Quest quest) => quest.Kind == QuestKind.Hard
        ? player.Progress.Find(progress => progress.IsHard && progress.ChapterId == quest.Group)
        : player.Progress.Find(progress => !progress.IsHard);

    private bool FollowsCleared(Player player, Quest quest) =>
        tables.Quests.Values.Where(before => before.NextId == quest.Id).All(before => IsCleared(player, before));

    // A chapter's hard quests open with its last normal one, once those of the chapter before were begun.
    private bool IsHardOpen(Player player, int chapter) => tables.Quests.Values
        .Where(quest => quest.Kind == QuestKind.Normal
            ? quest.Group == chapter
            : quest is { Kind: QuestKind.Hard, Index: 1 } && quest.Group == chapter - 1)
        .All(quest => IsCleared(player, quest));
}
