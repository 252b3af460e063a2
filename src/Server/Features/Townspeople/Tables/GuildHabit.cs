namespace Yorunami.Server;

/// <summary>The peculiar way in which a guild of the townspeople treats a person who wants to join it or has joined.</summary>
internal enum GuildHabit
{
    None,

    /// <summary>The guild refuses applicants of a low rank.</summary>
    Choosy,

    /// <summary>The guild expels a person five minutes after they have joined.</summary>
    Trial,

    /// <summary>The guild makes a person its master one minute after they have joined.</summary>
    HandsOver,

    /// <summary>While persons are playing, the guild is disbanded again and again, and each time founded anew.</summary>
    Closes,
}
