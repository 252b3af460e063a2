namespace Yorunami.Client;

public enum PVPPlayerItemType
{
    StageTitle,

    /// <summary>The card also tells who has won.</summary>
    BattleResult,
}
