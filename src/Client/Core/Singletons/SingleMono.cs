namespace Yorunami.Client;

/// <summary>
/// The base of components of which there is only one. A soft restart doesn't destroy it.
/// </summary>
public abstract class SingleMono<T> : Component where T : SingleMono<T>
{
    private static readonly PerHost<T?> Instance = new();

    /// <summary>The component of this class that was created last, or null if there is none.</summary>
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
