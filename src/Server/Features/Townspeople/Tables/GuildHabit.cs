namespace Yorunami.Server;

/// <summary>What a guild of the town does to a person who comes to it.</summary>
internal enum GuildHabit
{
    None,

    /// <summary>Refuses those of a low rank.</summary>
    Choosy,

    /// <summary>Sends a person off after five minutes.</summary>
    Trial,

    /// <summary>Makes a person its master a minute after joining.</summary>
    HandsOver,

    /// <summary>While a person is connected it stands ten minutes, disbands and is founded anew.</summary>
    Closes,
}
