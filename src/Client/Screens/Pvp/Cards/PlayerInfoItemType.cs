namespace Yorunami.Client;

public enum PlayerInfoItemType
{
    /// <summary>The tile is in the lobby, where a tap chooses its player.</summary>
    Ordinary,

    NoOperation,
}
