namespace Yorunami.Client;

/// <summary>What the player has chosen a unit of a list for.</summary>
public enum UnitMark
{
    None,
    Chosen,

    /// <summary>To be enhanced, evolved or awakened.</summary>
    Main,

    /// <summary>To be used up for another unit.</summary>
    Material,
}
