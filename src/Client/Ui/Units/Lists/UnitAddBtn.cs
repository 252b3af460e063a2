namespace Yorunami.Client;

/// <summary>The last cell of the unit box, which buys more room.</summary>
public sealed class UnitAddBtn : Button;
