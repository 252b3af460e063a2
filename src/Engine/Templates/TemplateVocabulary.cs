using System.Reflection;
using System.Runtime.Loader;

namespace Yorunami.Engine;

/// <summary>What the words of a template mean in this host: component classes and language keys.</summary>
internal sealed class TemplateVocabulary : HostService
{
    private static readonly Assembly Engine = typeof(Template).Assembly;
    private static readonly string Family = Engine.GetName().Name!.Split('.')[0] + ".";

    private readonly Dictionary<string, Type?> components = [];

    public Func<string, string?>? Language { get; set; }

    /// <summary>The component class of that name in any of our own loaded assemblies, whose namespace is their name.</summary>
    public Type? ComponentNamed(string name)
    {
        if (components.TryGetValue(name, out var known)) return known;
        return components[name] = AssemblyLoadContext.GetLoadContext(Engine)!.Assemblies
            .Where(assembly => assembly.FullName!.StartsWith(Family, StringComparison.Ordinal))
            .Select(assembly => assembly.GetType($"{assembly.GetName().Name}.{name}"))
            .FirstOrDefault(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(Component)));
    }
}
