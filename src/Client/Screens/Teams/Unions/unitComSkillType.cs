namespace Yorunami.Client;

/// <summary>Where a union skill's item stands, which decides what a tap on it does.</summary>
public enum unitComSkillType
{
    NoOperation,

    /// <summary>In the list beside a team: a tap ticks or unticks it.</summary>
    Ordinary,

    /// <summary>A tap fires the skill.</summary>
    Battle,

    /// <summary>A slot that a tap empties.</summary>
    ClearSelf,

    /// <summary>A slot that a tap empties or, when it is empty, opens the chooser for.</summary>
    TeamPanel,

    /// <summary>In the chooser: a tap opens a tooltip with the button that decides.</summary>
    Panel,

    Tips,
    PVPPanel,
    ChooseList,
}
