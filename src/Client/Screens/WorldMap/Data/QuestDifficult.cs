namespace Yorunami.Client;

/// <summary>The tab of the quest list.</summary>
public enum QuestDifficult
{
    Default = 0,
    Normal = 1,
    Hard = 2,
}
