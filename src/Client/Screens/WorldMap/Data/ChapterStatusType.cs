namespace Yorunami.Client;

public enum ChapterStatusType
{
    LOCK,
    NEW,

    /// <summary>Holds the story's last quest, and that is cleared.</summary>
    NORMAL,
    HARD,

    /// <summary>Begun or finished.</summary>
    CLEAR,
}
