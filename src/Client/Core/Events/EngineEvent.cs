namespace Yorunami.Client;

/// <summary>An event of the string-keyed bus: one of the <see cref="EngineEventType"/> names and its payload.</summary>
public sealed record EngineEvent(string eventType, object? eventParams = null);
