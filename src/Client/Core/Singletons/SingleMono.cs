namespace Yorunami.Client;

/// <summary>
/// A component that is the one instance of its class for as long as it lives. A soft restart does not touch it.
/// </summary>
public abstract class SingleMono<T> : Component where T : SingleMono<T>
{
    private static readonly PerHost<T?> Instance = new();

    /// <summary>The component created last, or none; never makes one.</summary>
    public static T? GetInstance() => IsAlive(Instance.Value) ? Instance.Value : null;

    protected sealed override void OnCreated()
    {
        Instance.Value = (T)this;
        OnAwake();
    }

    protected sealed override void OnStarted() => OnStart();

    protected virtual void OnAwake() { }

    protected virtual void OnStart() { }
}
