namespace Yorunami.Server;

/// <summary>What a line of the townspeople is for.</summary>
internal enum TalkKind
{
    /// <summary>The line belongs to a scene in a chat room. All lines with the same topic are a scene, in their order.</summary>
    Room,

    /// <summary>The line belongs to a scene in a guild's chat.</summary>
    Guild,

    /// <summary>The line isn't said. It has the words, with "|" between them, that give a person's line a topic.</summary>
    Cue,

    Answer,

    /// <summary>The line is said in a guild's chat when something happens there, which the topic names.</summary>
    Event,

    Private,
    Raid,
    Official,
}
