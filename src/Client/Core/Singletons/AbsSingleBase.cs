namespace Yorunami.Client;

/// <summary>
/// The one instance of a class, made on first use. A soft restart destroys it, so keep no static reference to it.
/// </summary>
public abstract class AbsSingleBase<T> : ISingleClass where T : AbsSingleBase<T>, new()
{
    private static readonly PerHost<T?> Instance = new();

    protected AbsSingleBase() => SingleClassManager.AddSingleClass(this);

    /// <summary>True while there is no instance; asking does not make one.</summary>
    public static bool IsNUll => Instance.Value is null;

    public static T GetInstance() => Instance.Value ??= new T();

    /// <summary>Overrides must call this one.</summary>
    public virtual void Destroy()
    {
        SingleClassManager.RemoveSingleClass(this);
        Instance.Value = null;
    }
}
