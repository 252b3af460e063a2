namespace Yorunami.Server;

/// <summary>The furthest quest cleared: one record for all normal quests, and one for each chapter's hard quests.</summary>
internal sealed class QuestProgress
{
    public bool IsHard { get; init; }
    public int ChapterId { get; set; }
    public int QuestIndex { get; set; }

    /// <summary>0 while none is cleared.</summary>
    public int QuestId { get; set; }

    public List<int> OpenChapters { get; init; } = [];
}
