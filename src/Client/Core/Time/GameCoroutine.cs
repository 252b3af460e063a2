namespace Yorunami.Client;

/// <summary>Hosts the routines that must outlive whoever started them.</summary>
public sealed class GameCoroutine : Component;
