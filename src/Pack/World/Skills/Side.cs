namespace Yorunami.Pack;

/// <summary>
/// Who a skill's targets are, as seen by its user: friends, rivals, the user itself, or friends who are down. The tables have
/// the same numbers.
/// </summary>
public enum Side
{
    Friends = 1,
    Rivals,
    Self,
    Fallen,
}
