namespace Yorunami.Client;

/// <summary>Who chooses the actions of the player's heroes.</summary>
public enum EBattleOperationMode
{
    /// <summary>The player chooses a skill each time a hero's energy is full.</summary>
    MANUAL_MODE = 1,

    /// <summary>The player reserves a skill for each hero, who uses it whenever its energy is full.</summary>
    SEMI_AUTOMATIC = 2,

    /// <summary>The game chooses skills and targets.</summary>
    AUTOMATIC_MODE = 3,
}
