namespace Yorunami.Tour;

/// <summary>Something that a player does at a stop.</summary>
/// <param name="IsByHand">Whether it only taps, types and drags, and so can be done in any game.</param>
public sealed record Drill(string Name, Action<Journey> Do, bool IsByHand = false);
