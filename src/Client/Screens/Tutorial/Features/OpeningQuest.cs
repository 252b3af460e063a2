namespace Yorunami.Client;

/// <summary>The quest whose first clear opens a feature.</summary>
public static class OpeningQuest
{
    /// <summary>The condition's quest, if the battle was one of the story and no later quest is cleared.</summary>
    /// <param name="condition">"0-id" for a normal quest, "1-id" for a hard one.</param>
    public static MChapterQuest? JustCleared(string? condition)
    {
        if (MyPageManager.GetInstance().Chosen is not ChosenStoryQuest
            || condition?.Split('-', StringSplitOptions.RemoveEmptyEntries) is not [("0" or "1") and var kind, var id, ..]
            || QuestProgress.All(isHard: kind == "1").FirstOrDefault(each => $"{each.id}" == id) is not { } quest)
        {
            return null;
        }

        return QuestProgress.Furthest(quest) == quest.id ? quest : null;
    }
}
