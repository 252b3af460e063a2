namespace Yorunami.Server;

/// <summary>
/// The peculiar way in which a townsperson treats others, so that a person who plays alone can also meet every kind of refusal.
/// Townspeople with a habit belong to no guild of the town, and only those who are <see cref="Alone"/> can be chosen for a match
/// by chance.
/// </summary>
internal enum Habit
{
    None,

    /// <summary>The townsperson applies to a person, or to a person's guild, and takes that back two minutes later.</summary>
    Withdraws,

    /// <summary>The townsperson leaves every application and invitation without an answer.</summary>
    Silent,

    /// <summary>The townsperson refuses applications and invitations.</summary>
    Declines,

    /// <summary>The townsperson stands in the lobby, but can't be invited.</summary>
    Busy,

    /// <summary>The townsperson accepts invitations, and leaves before the match.</summary>
    Leaves,

    /// <summary>The townsperson accepts invitations, and leaves twenty seconds after the match has begun.</summary>
    Drops,

    /// <summary>The townsperson belongs to no guild, but does everything else like those without a habit.</summary>
    Alone,

    /// <summary>
    /// This is the game's official account. Players can have it as a friend, but it follows nobody back, never fights,
    /// and stands in no ranking.
    /// </summary>
    Official,
}
