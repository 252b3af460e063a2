namespace Yorunami.Client;

/// <summary>The places where a union skill can be shown. They decide what a tap on it does.</summary>
public enum unitComSkillType
{
    NoOperation,

    /// <summary>In the list beside a team. A tap puts the skill into the team or removes it.</summary>
    Ordinary,

    /// <summary>In a battle, where a tap would fire the skill. No item in the game has this type.</summary>
    Battle,

    /// <summary>In a slot of a small team page. A tap empties the slot.</summary>
    ClearSelf,

    /// <summary>
    /// In a slot of a team page. A tap empties the slot. If it is empty already, a tap opens the popup to choose a skill.
    /// </summary>
    TeamPanel,

    /// <summary>
    /// In the popup in which a skill is chosen for a slot. A tap shows a tooltip with a button that puts the skill into the team
    /// or removes it.
    /// </summary>
    Panel,

    // No item in the game has one of these types.
    Tips,
    PVPPanel,
    ChooseList,
}
