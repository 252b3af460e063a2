namespace Yorunami.Client;

/// <summary>Who chooses the actions of the player's heroes.</summary>
public enum EBattleOperationMode
{
    /// <summary>A hero whose energy is full waits for the player.</summary>
    MANUAL_MODE = 1,

    /// <summary>It acts at once, with the skill that the player has reserved.</summary>
    SEMI_AUTOMATIC = 2,

    /// <summary>The battle chooses skill and target.</summary>
    AUTOMATIC_MODE = 3,
}
