namespace Yorunami.Client;

/// <summary>The places where a union skill can be shown. They decide what a tap on it does.</summary>
public enum unitComSkillType
{
    NoOperation,

    /// <summary>The list beside a team. A tap puts the skill into the team or removes it.</summary>
    Ordinary,

    /// <summary>The battle. A tap fires the skill.</summary>
    Battle,

    /// <summary>A slot of a small team page. A tap empties it.</summary>
    ClearSelf,

    /// <summary>
    /// A slot of a team page. A tap empties it. If it is empty, a tap opens the popup in which a skill is chosen.
    /// </summary>
    TeamPanel,

    /// <summary>
    /// The popup in which a skill is chosen for a slot. A tap shows a tooltip with a button that puts the skill into the team or
    /// removes it.
    /// </summary>
    Panel,

    Tips,
    PVPPanel,
    ChooseList,
}
