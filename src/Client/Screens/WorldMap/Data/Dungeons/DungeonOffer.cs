namespace Yorunami.Client;

/// <summary>A quest as its dungeon's list offers it.</summary>
/// <param name="ClearsLeft">None without a limit.</param>
public sealed record DungeonOffer(DungeonQuest Quest, bool IsNew, int? ClearsLeft = null)
{
    public bool IsComplete => ClearsLeft <= 0;

    /// <summary>The rows from the top: the hardest first.</summary>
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

    /// <summary>The quest that the hardest one offered leads to.</summary>
    public static DungeonQuest? NextOf(DungeonItemData dungeon) =>
        dungeon.dungeonType == DungeonType.DungeonEvent ? null : dungeon.dungeonQuest.ElementAtOrDefault(ListOf(dungeon).Count);

    // A chain shows one quest beyond the furthest cleared. Once its last is cleared, nothing there is new any more.
    private static List<DungeonOffer> OfChain(DungeonItemData dungeon, NormalProcessItem? progress)
    {
        var quests = dungeon.dungeonQuest;
        var count = progress is null ? 1 : quests.TakeWhile(quest => quest.id != progress.mDungeonQuestId).Count() + 2;
        return [.. quests.Take(count).Reverse().Select((quest, row) => new DungeonOffer(quest, row == 0 && MayBeNew(quest)))];

        bool MayBeNew(DungeonQuest top) => quests.Count > 1 && top.id != progress?.mDungeonQuestId;
    }

    private static List<DungeonOffer> OfEvent(DungeonItemData dungeon, List<EventProcessItem> progress) =>
    [
        .. from quest in Enumerable.Reverse(dungeon.dungeonQuest)
           let clears = progress.FindLast(item => item.mDungeonEventQuestId == quest.id)
           let left = dungeon.limit_clear - (clears?.clearTimes ?? 0)
           select new DungeonOffer(quest, clears is null, dungeon.limit_clear > 0 ? left : null),
    ];
}
