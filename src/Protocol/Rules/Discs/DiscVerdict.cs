namespace Yorunami.Protocol;

/// <summary>Whether a disc may go into a slot, and why not.</summary>
public enum DiscVerdict
{
    Fits,

    /// <summary>The disc fits. But it is a remix, and its link has no skill that it could strengthen.</summary>
    FitsIdle,
    SlotClosed,
    TooManySkills,

    /// <summary>
    /// The disc's genre may not be repeated in a link. The link already has a disc of this genre that teaches a skill or lies in
    /// the centre.
    /// </summary>
    GenreInLink,
    SkillInLink,

    /// <summary>The link already has another remix of a genre that may not be repeated.</summary>
    RemixRepeated,
}
