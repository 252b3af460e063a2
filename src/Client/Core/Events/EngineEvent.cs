namespace Yorunami.Client;

/// <summary>An event on the <see cref="EngineEventManager"/>.</summary>
/// <param name="eventType">One of the names in <see cref="EngineEventType"/>.</param>
/// <param name="eventParams">What the event tells its listeners, if anything.</param>
public sealed record EngineEvent(string eventType, object? eventParams = null);
