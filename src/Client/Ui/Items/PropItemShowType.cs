namespace Yorunami.Client;

public enum PropItemShowType
{
    NoOperation,
    ClearSelf,

    /// <summary>Shows no tooltip.</summary>
    NoOperationAndNoShow,
}
