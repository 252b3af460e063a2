namespace Yorunami.ServerRig;

/// <summary>How far a prepared player has come. All have logged in today already, so no login bonus waits for them.</summary>
public enum Prepared
{
    /// <summary>The player has just registered, and the tutorial lies ahead.</summary>
    New,

    /// <summary>The player has finished the tutorial and seen every guide, but owns no more than a new player.</summary>
    PastTutorial,

    /// <summary>The player has played for some weeks: a trained team with discs, some money, and every feature is open.</summary>
    MidGame,

    /// <summary>The player has as much of everything as possible, and the longest name.</summary>
    Full,
}
