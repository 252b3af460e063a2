namespace Yorunami.Pack;

/// <summary>Who a skill's targets are, as seen by its user. The tables have the same numbers.</summary>
public enum Side
{
    Friends = 1,
    Rivals,
    Self,

    /// <summary>Friends who are down.</summary>
    Fallen,
}
