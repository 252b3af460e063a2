namespace Yorunami.Client;

/// <summary>
/// The base of classes with a single instance, which is made when it is first used. A soft restart destroys it, so keep no static
/// reference to it.
/// </summary>
public abstract class AbsSingleBase<T> : ISingleClass where T : AbsSingleBase<T>, new()
{
    private static readonly PerHost<T?> Instance = new();

    protected AbsSingleBase() => SingleClassManager.AddSingleClass(this);

    /// <summary>Whether there is no instance at the moment. Unlike <see cref="GetInstance"/>, this doesn't make one.</summary>
    public static bool IsNUll => Instance.Value is null;

    public static T GetInstance() => Instance.Value ??= new T();

    /// <summary>Gives up the instance, so that the next use makes a new one. An override must call this method.</summary>
    public virtual void Destroy()
    {
        SingleClassManager.RemoveSingleClass(this);
        Instance.Value = null;
    }
}
