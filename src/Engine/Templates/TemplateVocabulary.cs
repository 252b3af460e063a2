using System.Reflection;
using System.Runtime.Loader;

namespace Yorunami.Engine;

/// <summary>Looks up the names that templates use: component classes, constants and language keys.</summary>
internal sealed class TemplateVocabulary : HostService
{
    private static readonly Assembly Engine = typeof(Template).Assembly;
    private static readonly string OwnNamePrefix = Engine.GetName().Name!.Split('.')[0] + ".";

    private readonly Dictionary<string, Type?> components = [];
    private Dictionary<(Type, string), object?>? constants;

    /// <inheritdoc cref="Template.Language"/>
    public Func<string, string?>? Language { get; set; }

    // The program's own assemblies. In another load context than the engine's, the same classes would be different types.
    private static IEnumerable<Assembly> OwnAssemblies => AssemblyLoadContext.GetLoadContext(Engine)!.Assemblies
        .Where(assembly => assembly.FullName!.StartsWith(OwnNamePrefix, StringComparison.Ordinal));

    public object? ConstantNamed(string name, Type type)
    {
        constants ??= ReadConstants();

        // Templates write a constant's name in small letters, with hyphens between its words.
        return constants.GetValueOrDefault((type, name.Replace("-", "")));
    }

    public Type? ComponentNamed(string name)
    {
        if (components.TryGetValue(name, out var known)) return known;

        var candidates = OwnAssemblies.Select(assembly => assembly.GetType($"{assembly.GetName().Name}.{name}"));
        var found = candidates.FirstOrDefault(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(Component)));
        components[name] = found;
        return found;
    }

    private static Dictionary<(Type, string), object?> ReadConstants()
    {
        var attributes = OwnAssemblies.SelectMany(assembly => assembly.GetCustomAttributes<TemplateConstantsAttribute>());
        var fields = attributes.SelectMany(attribute => attribute.Holder.GetFields(BindingFlags.Public | BindingFlags.Static));
        return fields.ToDictionary(field => (field.FieldType, field.Name.ToLowerInvariant()), field => field.GetValue(null));
    }
}
