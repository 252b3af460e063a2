namespace Yorunami.Server;

/// <summary>
/// The furthest quest that a player has cleared. There is one record for all normal quests, and one for
/// each chapter's hard quests.
/// </summary>
internal sealed class QuestProgress
{
    public bool IsHard { get; init; }
    public int ChapterId { get; set; }

    /// <summary>The quest's place in its chapter, from 1.</summary>
    public int QuestIndex { get; set; }

    public int QuestId { get; set; }

    /// <summary>The chapters in which a quest was cleared.</summary>
    public List<int> OpenChapters { get; init; } = [];
}
