namespace Yorunami.Client;

/// <summary>
/// The one instance of a class, made on first use. A soft restart destroys it, so keep no static reference to it.
/// </summary>
public abstract class AbsSingleBase<T> : ISingleClass where T : AbsSingleBase<T>, new()
{
    private static T? _instance;

    protected AbsSingleBase() => SingleClassManager.AddSingleClass(this);

    /// <summary>True while there is no instance; asking does not make one.</summary>
    public static bool IsNUll => _instance is null;

    public static T GetInstance() => _instance ??= new T();

    /// <summary>Overrides must call this one.</summary>
    public virtual void Destroy()
    {
        SingleClassManager.RemoveSingleClass(this);
        _instance = null;
    }
}
