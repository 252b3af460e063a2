namespace Yorunami.Client;

/// <summary>How far the player has come in a chapter of the story. The map marks the chapter's district accordingly.</summary>
public enum ChapterStatusType
{
    LOCK,

    /// <summary>The story goes on in this chapter, which the player hasn't begun yet.</summary>
    NEW,

    /// <summary>
    /// All normal quests of the story are cleared, and this is its last chapter. Some of the chapter's hard quests are left.
    /// </summary>
    NORMAL,

    /// <summary>The hard quests of the chapter are open, and not all of them are cleared.</summary>
    HARD,

    /// <summary>
    /// All quests of the chapter that are open are cleared. A chapter whose normal quests the player is still clearing has this
    /// state too.
    /// </summary>
    CLEAR,
}
