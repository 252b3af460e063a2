namespace Yorunami.Client;

public enum ChapterStatusType
{
    LOCK,
    NEW,

    /// <summary>Holds the story's last quest, and that is cleared; hard quests are left.</summary>
    NORMAL,
    HARD,

    /// <summary>Begun or finished.</summary>
    CLEAR,
}
