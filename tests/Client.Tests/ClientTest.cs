namespace Yorunami.Client.Tests;

/// <summary>A test with a headless host of its own; singletons and listeners go with it.</summary>
public abstract class ClientTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();

    public virtual void Dispose()
    {
        foreach (var root in Scenes.Roots.ToList()) root.DestroyNow();
        SingleClassManager.DestroyAll();
        EngineEventManager.GetInstance().ClearEventListener();
        GlobalEvent.inst.Dispose();
        Host.Dispose();
        GC.SuppressFinalize(this);
    }
}
