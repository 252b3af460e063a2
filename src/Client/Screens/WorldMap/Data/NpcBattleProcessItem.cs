using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The furthest quest that the player has cleared, either among all normal quests or among the hard quests of a chapter.
/// </summary>
public sealed class NpcBattleProcessItem(JsonObject data)
{
    /// <summary>The values of <see cref="type"/>.</summary>
    public const int Normal = 0, Hard = 1;

    public int type { get; } = data.Int("type", 0);
    public int chapterId { get; } = data.Int("mChapterId", 0);
    public int questIndex { get; } = data.Int("questIndex", 0);
    public int mQuestId { get; } = data.Int("mQuestId", 0);

    /// <summary>
    /// The ids of the chapters in which the player has cleared a quest. In spite of the list's name, a chapter that has only just
    /// opened isn't in it.
    /// </summary>
    public List<int> unlockChapterList { get; } = CompactText.Ids(data.Text("unlockChapters", ""));

    public MQuest? mQuest => type == Normal ? MasterDataManage.GetMasterData<MQuest>(mQuestId) : null;
    public MQuestHard? mQuestHard => type == Hard ? MasterDataManage.GetMasterData<MQuestHard>(mQuestId) : null;
}
