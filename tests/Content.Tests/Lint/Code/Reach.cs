using System.Text.RegularExpressions;
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Yorunami.Content.Tests;

/// <summary>
/// What the program can come to: methods that are called, classes that are made, and templates that these name, with the
/// classes and handlers that the templates name in turn.
/// </summary>
/// <param name="templates">The text of each template by its path.</param>
internal sealed partial class Reach(CompiledCode code, IReadOnlyDictionary<string, string> templates)
{
    private const string Setter = "set_";

    private readonly ILookup<string, MethodDefinition> methodsByKey = code.Methods.ToLookup(CompiledCode.KeyOf);
    private readonly ILookup<string, MethodDefinition> methodsByName = code.Methods.ToLookup(NameInTemplates);
    private readonly ILookup<string, TypeDefinition> typesByName = code.Types.Values.ToLookup(type => type.Name);
    private readonly HashSet<object> reached = [];
    private readonly HashSet<string> namedMethods = [];
    private readonly Queue<Action> pending = [];

    public bool Has(IMemberDefinition member) => reached.Contains(member);

    public void From(IEnumerable<MethodDefinition> methods) => Spread(methods, Run);

    public void From(IEnumerable<string> templatePaths) => Spread(templatePaths, Open);

    /// <summary>As if something opened the class's template and called all its methods.</summary>
    public void FromAllOf(TypeDefinition type)
    {
        From(type.Methods);
        From(templates.Where(template => Components().Match(template.Value).Value == type.Name).Select(template => template.Key));
    }

    private void Spread<T>(IEnumerable<T> starts, Action<T> enter)
    {
        foreach (var start in starts) enter(start);
        while (pending.TryDequeue(out var next)) next();
    }

    private void Once(object thing, Action follow)
    {
        if (reached.Add(thing)) pending.Enqueue(follow);
    }

    private void Run(MethodDefinition method) => Once(method, () =>
    {
        Initialise(method.DeclaringType);
        if (method is { IsConstructor: true, IsStatic: false }) Make(method.DeclaringType);
        foreach (var step in CompiledCode.StepsOf(method)) Follow(step);
    });

    private void Follow(Instruction step)
    {
        switch (step.Operand)
        {
            case MethodReference called:
                foreach (var target in methodsByKey[CompiledCode.KeyOf(called)]) Run(target);
                foreach (var type in MadeBy(called)) Make(code.Own(type));
                break;
            case FieldReference field: Initialise(code.Own(field.DeclaringType)); break;
            case TypeReference type when step.OpCode == OpCodes.Ldtoken: Make(code.Own(type)); break;
            case string text:
                NameMethod(text);
                foreach (var path in PathsMeantBy(text)) Open(path);
                break;
        }
    }

    /// <summary>A generic argument counts as made, unless the call only looks for one.</summary>
    private static IEnumerable<TypeReference> MadeBy(MethodReference called) =>
    [
        .. called is GenericInstanceMethod generic && !OnlyLooks().IsMatch(called.Name) ? generic.GenericArguments : [],
        .. called is { Name: "GetInstance" or "get_Inst", DeclaringType: GenericInstanceType one } ? one.GenericArguments : [],
    ];

    private IEnumerable<string> PathsMeantBy(string text) =>
        text.Count('/') > 1 && text[^1] is '/' or '_' ? templates.Keys.Where(path => path.StartsWith(text)) : [text];

    private void Initialise(TypeDefinition? type)
    {
        foreach (var method in type?.Methods ?? [])
            if (method is { IsConstructor: true, IsStatic: true }) Run(method);
    }

    private void Make(TypeDefinition? type)
    {
        if (type is null) return;
        Once(type, () =>
        {
            Make(code.Own(type.BaseType));
            foreach (var method in type.Methods)
                if (method.IsVirtual || method.IsConstructor || namedMethods.Contains(NameInTemplates(method))) Run(method);
        });
    }

    /// <summary>Templates write properties with a small first letter.</summary>
    private static string NameInTemplates(MethodDefinition method) =>
        method.IsSetter ? method.Name.ToLowerInvariant() : method.Name;

    private void NameMethod(string name)
    {
        if (!namedMethods.Add(name)) return;
        foreach (var method in methodsByName[name])
            if (Has(method.DeclaringType)) Run(method);
    }

    private void Open(string path)
    {
        if (!templates.TryGetValue(path, out var text)) return;
        Once(path, () =>
        {
            foreach (Match word in Word().Matches(text))
            {
                NameMethod(word.Value);
                NameMethod(Setter + word.Value.ToLowerInvariant());
            }
            foreach (Match other in PathOrTag().Matches(text)) Open(other.Value.Replace('.', '/'));
            foreach (var name in Components().Matches(text).SelectMany(match => match.Value.Split(' ')))
                foreach (var type in typesByName[name]) Make(type);
        });
    }

    [GeneratedRegex(@"^(Get(?!OrAdd|Instance)|Find|Is|Has|OfType)")]
    private static partial Regex OnlyLooks();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"[\w-]+([/.][\w-]+)+")]
    private static partial Regex PathOrTag();

    /// <summary>Tags, the list of "with", and the "Mask" of "Mask.enabled".</summary>
    [GeneratedRegex(@"(?<=<)\w+|(?<=with="")[\w ]+|\b[A-Z]\w+(?=\.\w+=)")]
    private static partial Regex Components();
}
