namespace Yorunami.Client;

/// <summary>The difficulty that the player has chosen for a chapter's list of quests.</summary>
public enum QuestDifficult
{
    /// <summary>Nothing is chosen. The list shows the hard quests if they are open.</summary>
    Default = 0,
    Normal = 1,
    Hard = 2,
}
