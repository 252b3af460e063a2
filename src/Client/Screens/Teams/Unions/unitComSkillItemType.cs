namespace Yorunami.Client;

/// <summary>The kinds of union skills that a slot can take.</summary>
public enum unitComSkillItemType
{
    /// <summary>Only union skills of the player's own units.</summary>
    self,

    /// <summary>Only union skills in which a friend's unit takes part.</summary>
    friend,

    all,
}
