namespace Yorunami.Client;

/// <summary>The ticket of a dungeon's next quest, still locked, above those that can be played.</summary>
public sealed class NextGrade : Component
{
    [Wired] public Text titleTxt = null!, condition = null!;

    public void Show(DungeonQuest next, DungeonQuest before) =>
        (titleTxt.Value, condition.Value) = (next.name, LanguageManager.Get("specialOpensNext", before.name));
}
