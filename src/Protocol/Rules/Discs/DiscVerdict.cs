namespace Yorunami.Protocol;

/// <summary>Whether a disc may go into a slot, and why not.</summary>
public enum DiscVerdict
{
    Fits,

    /// <summary>A remix that fits, in a link without a skill to strengthen.</summary>
    FitsIdle,
    SlotClosed,
    TooManySkills,

    /// <summary>A skill of its repeat-limited genre, or the centre, is in the link.</summary>
    GenreInLink,
    SkillInLink,

    /// <summary>Another remix of its repeat-limited genre is in the link.</summary>
    RemixRepeated,
}
