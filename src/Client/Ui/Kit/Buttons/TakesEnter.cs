namespace Yorunami.Client;

/// <summary>Marks a main button that doesn't wear the kit's face.</summary>
public sealed class TakesEnter : Component;
