namespace Yorunami.Client;

/// <summary>How a boss treats a skill when it chooses its next one.</summary>
public enum ESkillActionType
{
    /// <summary>The skill can be chosen at random.</summary>
    NONE = 0,

    /// <summary>
    /// The skill is used whenever its condition holds, up to a number of times. If that number is below 0, it is always used.
    /// </summary>
    FORCE = 1,

    /// <summary>The skill is used in every nth action.</summary>
    CYCLE = 2,

    /// <summary>The skill can be chosen at random, up to a number of times.</summary>
    LIMIT = 3,

    /// <summary>The skill can be chosen at random, and is chosen more often while its condition holds.</summary>
    BOOST = 4,
}
