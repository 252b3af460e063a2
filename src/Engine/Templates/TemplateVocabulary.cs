using System.Reflection;
using System.Runtime.Loader;

namespace Yorunami.Engine;

/// <summary>What the words of a template mean in this host: component classes, constants and language keys.</summary>
internal sealed class TemplateVocabulary : HostService
{
    private static readonly Assembly Engine = typeof(Template).Assembly;
    private static readonly string Family = Engine.GetName().Name!.Split('.')[0] + ".";

    private readonly Dictionary<string, Type?> components = [];
    private Dictionary<(Type, string), object?>? constants;

    public Func<string, string?>? Language { get; set; }

    private static IEnumerable<Assembly> OwnAssemblies => AssemblyLoadContext.GetLoadContext(Engine)!.Assemblies
        .Where(assembly => assembly.FullName!.StartsWith(Family, StringComparison.Ordinal));

    /// <summary>The constant of that type and name in any class that is offered to templates.</summary>
    public object? ConstantNamed(string name, Type type)
    {
        constants ??= OwnAssemblies.SelectMany(assembly => assembly.GetCustomAttributes<TemplateConstantsAttribute>())
            .SelectMany(offer => offer.Holder.GetFields(BindingFlags.Public | BindingFlags.Static))
            .ToDictionary(field => (field.FieldType, field.Name.ToLowerInvariant()), field => field.GetValue(null));
        return constants.GetValueOrDefault((type, name.Replace("-", "")));
    }

    /// <summary>The component class of that name in any of our own loaded assemblies, whose namespace is their name.</summary>
    public Type? ComponentNamed(string name)
    {
        if (components.TryGetValue(name, out var known)) return known;
        return components[name] = OwnAssemblies
            .Select(assembly => assembly.GetType($"{assembly.GetName().Name}.{name}"))
            .FirstOrDefault(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(Component)));
    }
}
