namespace Yorunami.Client;

/// <summary>Finds the quest that opens a feature when it is cleared for the first time.</summary>
public static class OpeningQuest
{
    /// <summary>Returns the quest that opens a feature if the player has cleared it, and otherwise null.</summary>
    /// <param name="condition">"0-id" for a normal quest, or "1-id" for a hard one.</param>
    public static MChapterQuest? Cleared(string? condition)
    {
        if (condition?.Split('-', StringSplitOptions.RemoveEmptyEntries) is not [var kind, var id, ..]) return null;
        if (kind is not ("0" or "1")) return null;

        var quest = QuestProgress.All(isHard: kind == "1").FirstOrDefault(each => $"{each.id}" == id);
        return quest is not null && QuestProgress.IsCleared(quest) ? quest : null;
    }
}
