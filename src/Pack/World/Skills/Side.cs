namespace Yorunami.Pack;

/// <summary>On which side a skill's targets are. The tables have the same numbers.</summary>
public enum Side
{
    Friends = 1,
    Rivals,
    Self,
    Fallen,
}
