/*
 * Passes the component's start and frame hooks on to OnStart and OnUpdate, which do nothing unless
 * a subclass overrides them.
 */
namespace Yorunami.Client;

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
