namespace Yorunami.Client;

/// <summary>Marks an object as a step of a guide, and does nothing.</summary>
public sealed class MTutorialStep : Component;
