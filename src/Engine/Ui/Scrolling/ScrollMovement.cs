namespace Yorunami.Engine;

/// <summary>What happens when the player drags the content of a scroll area beyond its end.</summary>
public enum ScrollMovement
{
    /// <summary>The content can be dragged beyond its end, and stays there.</summary>
    Free,

    /// <summary>The content follows the drag a little beyond its end, and then springs back.</summary>
    Elastic,

    Clamped,
}
