namespace Yorunami.Pack;

/// <summary>What a skill's row takes from the one who uses it.</summary>
/// <param name="UsesMagic">Its damage comes from magic, and it stays in its place.</param>
/// <param name="Voice">The cue that calls the skill's name; empty for none.</param>
public sealed record SkillUser(Element Element, bool UsesMagic, string Voice)
{
    /// <summary>The wearer of a disc, who isn't known beforehand.</summary>
    public static readonly SkillUser Anybody = new(Element.None, UsesMagic: false, Voice: "");
}
