namespace Yorunami.Server;

/// <summary>
/// Makes one object of each of the server's classes, when it is first asked for, and gives its constructor the services that it
/// names. Where two classes need each other, one of them asks for a <see cref="Lazy{T}"/>.
/// </summary>
internal sealed class Services
{
    private readonly Dictionary<Type, object> made = [];

    // The classes whose constructors are waiting for other services. If one of them is asked for again, it needs itself.
    private readonly List<Type> making = [];
    private readonly List<Type> findable;

    /// <param name="extras">Classes of other assemblies, which <see cref="GetAll"/> finds like the server's own.</param>
    public Services(IEnumerable<Type> extras)
    {
        var own = typeof(Services).Assembly.GetTypes().Where(type => !type.IsAbstract).OrderBy(type => type.Name);
        findable = [.. own, .. extras];
        Add(this);
    }

    public void Add<T>(T service) where T : notnull => made.Add(typeof(T), service);

    public T Get<T>() => (T)Get(typeof(T));

    /// <summary>
    /// One object of each class that is a <typeparamref name="T"/>: the server's own in the order of
    /// their names, then the extras.
    /// </summary>
    public List<T> GetAll<T>() => [.. findable.Where(typeof(T).IsAssignableFrom).Select(Get).Cast<T>()];

    private object Get(Type type)
    {
        if (made.TryGetValue(type, out var service)) return service;

        var isLazy = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Lazy<>);
        service = isLazy
            ? Activator.CreateInstance(typeof(Later<>).MakeGenericType(type.GenericTypeArguments), this)!
            : Make(type);
        made[type] = service;
        return service;
    }

    private object Make(Type type)
    {
        if (making.Contains(type)) throw Fault("needs itself");
        if (type.GetConstructors() is not [var constructor]) throw Fault("has not exactly one public constructor");

        making.Add(type);
        try
        {
            return constructor.Invoke([.. constructor.GetParameters().Select(parameter => Get(parameter.ParameterType))]);
        }
        finally
        {
            making.Remove(type);
        }

        InvalidOperationException Fault(string what)
        {
            var chain = string.Join(" needs ", making.Append(type).Select(each => each.Name));
            return new InvalidOperationException($"{chain}, which {what}.");
        }
    }

    // Lazy itself needs a Func<T>, which can't be written where only the Type is known.
    private sealed class Later<T>(Services services) : Lazy<T>(services.Get<T>);
}
