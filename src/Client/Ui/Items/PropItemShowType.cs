namespace Yorunami.Client;

/// <summary>What happens when the player presses an item's icon.</summary>
public enum PropItemShowType
{
    /// <summary>A tooltip is shown.</summary>
    NoOperation,

    /// <summary>A tooltip is shown, as with <see cref="NoOperation"/>.</summary>
    ClearSelf,

    /// <summary>Nothing happens when the icon is pressed, and no tooltip is shown.</summary>
    NoOperationAndNoShow,
}
