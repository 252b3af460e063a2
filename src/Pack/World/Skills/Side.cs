namespace Yorunami.Pack;

/// <summary>Whom a skill addresses, numbered as the tables do.</summary>
public enum Side
{
    Friends = 1,
    Rivals,
    Self,
    Fallen,
}
