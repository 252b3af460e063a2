namespace Yorunami.Client;

/// <summary>Finds the quest that opens a feature when it is cleared for the first time.</summary>
public static class OpeningQuest
{
    /// <param name="condition">"0-id" for a normal quest, or "1-id" for a hard one.</param>
    public static MChapterQuest? Of(string? condition)
    {
        if (condition?.Split('-', StringSplitOptions.RemoveEmptyEntries) is not [var kind, var id, ..]) return null;
        return QuestProgress.All(isHard: kind != "0").FirstOrDefault(quest => $"{quest.id}" == id);
    }

    /// <inheritdoc cref="Of" path="/param"/>
    public static MChapterQuest? Cleared(string? condition) =>
        Of(condition) is { } quest && QuestProgress.IsCleared(quest) ? quest : null;
}
