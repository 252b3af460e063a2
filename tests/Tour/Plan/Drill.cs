namespace Yorunami.Tour;

/// <summary>Something that a player does at a stop.</summary>
public sealed record Drill(string Name, Action<Journey> Do, bool IsByHand = false);
