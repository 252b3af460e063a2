namespace Yorunami.Server;

/// <summary>What lets one person alone meet every refusal. Who has one joins no guild and is never matched by chance.</summary>
internal enum Habit
{
    None,

    /// <summary>Applies to a person, or to a person's guild, and takes it back two minutes later.</summary>
    Withdraws,

    /// <summary>Never answers.</summary>
    Silent,

    /// <summary>Refuses applications and invitations.</summary>
    Declines,

    /// <summary>Stands in the lobby, but cannot be invited.</summary>
    Busy,

    /// <summary>Accepts an invitation and leaves before the match.</summary>
    Leaves,

    /// <summary>Accepts an invitation and is gone twenty seconds into the match.</summary>
    Drops,

    /// <summary>Only stays out of guilds.</summary>
    Alone,

    /// <summary>The station: accepts friends one way, never fights or ranks.</summary>
    Official,
}
