namespace Yorunami.Client;

/// <summary>The last cell in the list of the player's units. It buys space for more units.</summary>
public sealed class UnitAddBtn : Button;
