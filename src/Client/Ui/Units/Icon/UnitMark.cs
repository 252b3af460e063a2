namespace Yorunami.Client;

/// <summary>The purpose for which the player has chosen a unit of a list, such as to enhance it.</summary>
public enum UnitMark
{
    None,
    Chosen,

    /// <summary>The unit is to be enhanced, evolved or awakened.</summary>
    Main,

    /// <summary>The unit is to be used up for another one.</summary>
    Material,
}
