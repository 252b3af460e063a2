namespace Yorunami.Client;

/// <summary>The quest whose first clear opens a feature.</summary>
public static class OpeningQuest
{
    /// <param name="condition">"0-id" for a normal quest, "1-id" for a hard one.</param>
    /// <returns>The condition's quest, if it is cleared.</returns>
    public static MChapterQuest? Cleared(string? condition) =>
        condition?.Split('-', StringSplitOptions.RemoveEmptyEntries) is [("0" or "1") and var kind, var id, ..]
            ? QuestProgress.All(isHard: kind == "1").FirstOrDefault(each => $"{each.id}" == id && QuestProgress.IsCleared(each))
            : null;
}
