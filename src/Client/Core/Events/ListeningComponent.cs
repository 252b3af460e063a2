namespace Yorunami.Client;

/// <summary>A component that is no view, and listens to events for as long as it exists.</summary>
public abstract class ListeningComponent : Component
{
    protected EventListeners Listeners { get; } = new();

    protected override void OnDestroyed() => Listeners.RemoveAll();
}
