namespace Yorunami.Client;

/// <summary>A cell that shows a free place for a unit.</summary>
public sealed class UnitNullItem : Component;
