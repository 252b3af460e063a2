namespace Yorunami.Client;

/// <param name="eventType">One of the names in <see cref="EngineEventType"/>.</param>
/// <param name="eventParams">What the event tells its listeners, if anything.</param>
public sealed record EngineEvent(string eventType, object? eventParams = null);
