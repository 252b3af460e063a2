namespace Yorunami.Client;

public enum PlayerInfoItemType
{
    /// <summary>A tile of the lobby, which can be chosen.</summary>
    Ordinary,

    NoOperation,
}
