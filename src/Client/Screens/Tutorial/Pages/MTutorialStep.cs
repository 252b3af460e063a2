namespace Yorunami.Client;

/// <summary>Marks an object as a step of a guide, and does nothing.</summary>
[Unused("Guides find what they point at by its path")]
public sealed class MTutorialStep : Component;
