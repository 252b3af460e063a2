namespace Yorunami.Client;

/// <summary>The text that the player has typed into a message box.</summary>
public sealed record MessageBoxEvent(string inputMsg = "");
