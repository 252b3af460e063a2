namespace Yorunami.Client;

/// <param name="eventType">One of the names in <see cref="EngineEventType"/>.</param>
public sealed record EngineEvent(string eventType, object? eventParams = null);
