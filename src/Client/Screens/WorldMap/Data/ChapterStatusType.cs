namespace Yorunami.Client;

/// <summary>How far the player has come in a chapter of the story.</summary>
public enum ChapterStatusType
{
    /// <summary>The chapter isn't open yet.</summary>
    LOCK,

    /// <summary>The story goes on in this chapter, which the player hasn't begun yet.</summary>
    NEW,

    /// <summary>The last quest of the whole story, which is in this chapter, is cleared. Hard quests are left.</summary>
    NORMAL,

    /// <summary>The hard quests of the chapter are open, and not all of them are cleared.</summary>
    HARD,

    /// <summary>The chapter is begun or finished, and none of the other cases holds.</summary>
    CLEAR,
}
