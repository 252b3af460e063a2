namespace Yorunami.Client;

/// <summary>A free place in the unit box.</summary>
public sealed class UnitNullItem : Component;
