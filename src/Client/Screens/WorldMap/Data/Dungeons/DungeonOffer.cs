namespace Yorunami.Client;

/// <summary>A quest that the player can choose in the list of its dungeon.</summary>
/// <param name="ClearsLeft">How often the quest can still be cleared, or null if there is no limit.</param>
public sealed record DungeonOffer(DungeonQuest Quest, bool IsNew, int? ClearsLeft = null)
{
    /// <summary>Whether the quest can't be cleared any more, because its number of clears is limited.</summary>
    public bool IsComplete => ClearsLeft <= 0;

    /// <summary>The quests that a dungeon offers, from the hardest to the easiest.</summary>
    public static List<DungeonOffer> ListOf(DungeonItemData dungeon)
    {
        var store = DataManage.GetInstance();
        return dungeon.dungeonType switch
        {
            DungeonType.DungeonEvent => OfEvent(dungeon, store.dungeonEventProcess?.GetProcessList(dungeon.id) ?? []),
            DungeonType.DungeonChallenge => OfChain(dungeon, store.dungeonChallengeProcess?.GetChallengeProcess(dungeon.id)),
            _ => OfChain(dungeon, store.dungeonNormalProcess?.normalProcessList.Find(item => item.mDungeonId == dungeon.id)),
        };
    }

    /// <summary>
    /// The first quest of the dungeon that is still locked, or null if there is none. It opens when the hardest quest that is
    /// offered now is cleared.
    /// </summary>
    public static DungeonQuest? FirstLockedOf(DungeonItemData dungeon) =>
        dungeon.dungeonType == DungeonType.DungeonEvent ? null : dungeon.dungeonQuest.ElementAtOrDefault(ListOf(dungeon).Count);

    // The offers of a dungeon whose quests open one after another: the cleared ones and the next.
    private static List<DungeonOffer> OfChain(DungeonItemData dungeon, NormalProcessItem? progress)
    {
        var quests = dungeon.dungeonQuest;
        var lastClearedId = progress?.mDungeonQuestId;
        var cleared = lastClearedId is null ? 0 : quests.TakeWhile(quest => quest.id != lastClearedId).Count() + 1;
        var offered = quests.Take(cleared + 1).Reverse().ToList();

        // The hardest is new, unless the whole dungeon is cleared. A dungeon's only quest never counts as new.
        var hardest = offered.FirstOrDefault();
        var hasNew = quests.Count > 1 && hardest?.id != lastClearedId;
        return offered.ConvertAll(quest => new DungeonOffer(quest, IsNew: hasNew && quest == hardest));
    }

    private static List<DungeonOffer> OfEvent(DungeonItemData dungeon, List<EventProcessItem> progress) =>
    [
        .. from quest in Enumerable.Reverse(dungeon.dungeonQuest)
           let record = progress.FindLast(item => item.mDungeonEventQuestId == quest.id)
           let left = dungeon.limit_clear - (record?.clearTimes ?? 0)
           select new DungeonOffer(quest, IsNew: record is null, dungeon.limit_clear > 0 ? left : null),
    ];
}
