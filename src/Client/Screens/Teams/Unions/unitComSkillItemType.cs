namespace Yorunami.Client;

/// <summary>Which union skills a slot takes.</summary>
public enum unitComSkillItemType
{
    self,

    /// <summary>Those that a friend's unit takes part in.</summary>
    friend,

    all,
}
