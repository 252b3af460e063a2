namespace Yorunami.Client;

/// <summary>
/// The ticket of a dungeon's next quest, which is still locked. It is shown above the quests that can be played.
/// </summary>
public sealed class NextGrade : Component
{
    [Wired] public Text titleTxt = null!, condition = null!;

    public void Show(DungeonQuest next, DungeonQuest before)
    {
        titleTxt.Value = next.name;
        condition.Value = LanguageManager.Get("specialOpensNext", before.name);
    }
}
