namespace Yorunami.Pack;

/// <summary>What the row of a skill has to know about whoever uses the skill.</summary>
/// <param name="UsesMagic">Whether the user's damage comes from magic. Such a user doesn't run up to the target.</param>
/// <param name="Voice">The name of the sound with which the user calls out the skill; empty for none.</param>
public sealed record SkillUser(Element Element, bool UsesMagic, string Voice)
{
    /// <summary>The user of a disc's skill. It can be any unit, so nothing is known about it.</summary>
    public static readonly SkillUser Anybody = new(Element.None, UsesMagic: false, Voice: "");
}
