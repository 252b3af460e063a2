namespace Yorunami.ServerRig;

public static class Found
{
    /// <summary>
    /// Makes an object of each class that implements or extends this type. Only classes in the type's own assembly count, and
    /// they are sorted by name.
    /// </summary>
    public static T[] All<T>() =>
    [
        .. typeof(T).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)))
            .OrderBy(type => type.Name, StringComparer.Ordinal).Select(type => (T)Activator.CreateInstance(type)!),
    ];
}
