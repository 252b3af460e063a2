namespace Yorunami.Client;

/// <summary>A component that listens to events for as long as it exists. It is for components that aren't views.</summary>
public abstract class ListeningComponent : Component
{
    protected EventListeners Listeners { get; } = new();

    protected override void OnDestroyed() => Listeners.RemoveAll();
}
