namespace Yorunami.ServerRig;

public static class Found
{
    /// <summary>One of each class that implements or extends the type, in that type's own assembly, by name.</summary>
    public static T[] All<T>() =>
    [
        .. typeof(T).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)))
            .OrderBy(type => type.Name, StringComparer.Ordinal).Select(type => (T)Activator.CreateInstance(type)!),
    ];
}
