namespace Yorunami.Client;

/// <summary>The base of all effects that can be played and stopped.</summary>
public class UIEffect : Component
{
    public virtual void OnStart() { }

    public virtual void OnUpdate() { }

    public virtual void Play() { }

    public virtual void Stop() { }

    public virtual void Kill() { }

    protected override void OnStarted() => OnStart();

    protected override void OnFrame() => OnUpdate();
}
