namespace Yorunami.Client;

public enum PVPPlayerItemType
{
    StageTitle,

    /// <summary>The card is on the result screen, where it also tells whether the player has won.</summary>
    BattleResult,
}
