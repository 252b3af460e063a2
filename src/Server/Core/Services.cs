namespace Yorunami.Server;

/// <summary>
/// Makes each class of the server once, when it is first asked for, and hands its constructor what that names. Two classes
/// that need each other take a <see cref="Lazy{T}"/> on one side.
/// </summary>
internal sealed class Services
{
    private readonly Dictionary<Type, object> made = [];
    private readonly List<Type> making = [];
    private readonly List<Type> findable;

    /// <param name="extras">Classes of other assemblies that are found like the server's own, after them.</param>
    public Services(IEnumerable<Type> extras)
    {
        var own = typeof(Services).Assembly.GetTypes().Where(type => !type.IsAbstract).OrderBy(type => type.Name);
        findable = [.. own, .. extras];
        Add(this);
    }

    public void Add<T>(T service) where T : notnull => made.Add(typeof(T), service);

    public T Get<T>() => (T)Get(typeof(T));

    /// <summary>One of each class that is a <typeparamref name="T"/>, in the order of their names.</summary>
    public List<T> GetAll<T>() => [.. findable.Where(typeof(T).IsAssignableFrom).Select(Get).Cast<T>()];

    private object Get(Type type)
    {
        if (!made.TryGetValue(type, out var service))
        {
            made[type] = service = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Lazy<>)
                ? Activator.CreateInstance(typeof(Later<>).MakeGenericType(type.GenericTypeArguments), this)!
                : Make(type);
        }

        return service;
    }

    private object Make(Type type)
    {
        if (making.Contains(type) || type.GetConstructors() is not [var constructor])
        {
            var chain = string.Join(" needs ", making.Append(type).Select(each => each.Name));
            throw new InvalidOperationException($"{chain}, which needs itself or has not exactly one public constructor.");
        }

        making.Add(type);
        try
        {
            return constructor.Invoke([.. constructor.GetParameters().Select(parameter => Get(parameter.ParameterType))]);
        }
        finally
        {
            making.Remove(type);
        }
    }

    private sealed class Later<T>(Services services) : Lazy<T>(services.Get<T>);
}
