namespace Yorunami.Client;

/// <summary>What happens when the player presses an item's icon.</summary>
public enum PropItemShowType
{
    /// <summary>A tooltip is shown while the icon is pressed.</summary>
    NoOperation,

    /// <summary>The same as <see cref="NoOperation"/>.</summary>
    ClearSelf,

    /// <summary>Nothing happens.</summary>
    NoOperationAndNoShow,
}
