namespace Yorunami.Client;

/// <summary>What the player typed into an input box.</summary>
public sealed record MessageBoxEvent(string inputMsg = "");
