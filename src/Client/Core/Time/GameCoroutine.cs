namespace Yorunami.Client;

/// <summary>Runs routines that must go on when whoever started them no longer exists.</summary>
public sealed class GameCoroutine : Component;
