namespace Yorunami.Engine;

/// <summary>What happens when the player drags the content of a scroll area beyond its end.</summary>
public enum ScrollMovement
{
    /// <summary>The content moves on.</summary>
    Free,

    /// <summary>The content follows a little, and springs back.</summary>
    Elastic,

    /// <summary>The content stops.</summary>
    Clamped,
}
