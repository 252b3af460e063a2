namespace Yorunami.Server;

/// <summary>What a line of the townspeople is for.</summary>
internal enum TalkKind
{
    /// <summary>A scene in a chat room: all its lines, in order.</summary>
    Room,

    /// <summary>A scene in a guild.</summary>
    Guild,

    /// <summary>Words, set apart by "|", which tell what a person's line is about.</summary>
    Cue,
    Answer,

    /// <summary>Said in a guild when the named thing happens there.</summary>
    Event,
    Private,
    Raid,
    Official,
}
