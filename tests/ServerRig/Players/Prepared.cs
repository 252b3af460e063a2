namespace Yorunami.ServerRig;

/// <summary>How far a prepared player has come. Each has been in today already, so no login bonus waits.</summary>
public enum Prepared
{
    /// <summary>Just registered: the tutorial lies ahead.</summary>
    New,

    /// <summary>What a new player owns, with the tutorial and every guide behind them.</summary>
    PastTutorial,

    /// <summary>Some weeks in: a trained band with discs, a purse, and every feature open.</summary>
    MidGame,

    /// <summary>Every box is full, the name is the longest, and the numbers are the largest.</summary>
    Full,
}
