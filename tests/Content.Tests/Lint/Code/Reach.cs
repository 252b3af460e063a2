using System.Text.RegularExpressions;
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Yorunami.Content.Tests;

/// <summary>
/// Finds all that can be used when the program runs: methods that are called, classes of which objects are made, the templates
/// that these name, and the classes and handlers that the templates name in turn.
/// </summary>
/// <param name="templates">The text of each template by its path.</param>
internal sealed partial class Reach(CompiledCode code, IReadOnlyDictionary<string, string> templates)
{
    private const string Setter = "set_";

    private readonly ILookup<string, MethodDefinition> methodsByKey = code.Methods.ToLookup(CompiledCode.KeyOf);
    private readonly ILookup<string, MethodDefinition> methodsByName = code.Methods.ToLookup(NameInTemplates);
    private readonly ILookup<string, TypeDefinition> typesByName = code.Types.Values.ToLookup(type => type.Name);
    private readonly HashSet<object> reached = [];

    // The words in code and templates that may be names of methods.
    private readonly HashSet<string> namedMethods = [];

    // What was reached, but not looked into yet.
    private readonly Queue<Action> pending = [];

    /// <summary>Whether a method or a class can be used.</summary>
    public bool Has(IMemberDefinition member) => reached.Contains(member);

    /// <summary>Adds all that can be used once these methods are called.</summary>
    public void From(IEnumerable<MethodDefinition> methods) => Spread(methods, Run);

    /// <summary>Adds all that can be used once these templates are opened.</summary>
    public void From(IEnumerable<string> templatePaths) => Spread(templatePaths, Open);

    /// <summary>Adds all that can be used once the class's template is opened and all of its methods are called.</summary>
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

    // Marks something as reached, and looks into it later if it is new.
    private void FollowOnce(object thing, Action follow)
    {
        if (reached.Add(thing)) pending.Enqueue(follow);
    }

    private void Run(MethodDefinition method) => FollowOnce(method, () =>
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

    // The classes of which a call may make objects: its generic arguments, unless the call only looks for an object that is
    // there.
    private static IEnumerable<TypeReference> MadeBy(MethodReference called) =>
    [
        .. called is GenericInstanceMethod generic && !OnlyLooks().IsMatch(called.Name) ? generic.GenericArguments : [],
        .. called is { Name: "GetInstance" or "get_Inst", DeclaringType: GenericInstanceType one } ? one.GenericArguments : [],
    ];

    // The templates that a text may name. It may be only the beginning of their paths, to which the code adds a name.
    private IEnumerable<string> PathsMeantBy(string text)
    {
        var isBeginning = text.Count('/') > 1 && text[^1] is '/' or '_';
        return isBeginning ? templates.Keys.Where(path => path.StartsWith(text)) : [text];
    }

    // Runs the initialisers of a class's statics.
    private void Initialise(TypeDefinition? type)
    {
        foreach (var method in type?.Methods ?? [])
            if (method is { IsConstructor: true, IsStatic: true }) Run(method);
    }

    // Counts a class as one of which objects are made. What the engine or a template may call on these objects runs too.
    private void Make(TypeDefinition? type)
    {
        if (type is null) return;
        FollowOnce(type, () =>
        {
            Make(code.Own(type.BaseType));
            foreach (var method in type.Methods)
                if (method.IsVirtual || method.IsConstructor || namedMethods.Contains(NameInTemplates(method))) Run(method);
        });
    }

    // A method's name as templates write it. They write properties with a small first letter.
    private static string NameInTemplates(MethodDefinition method) =>
        method.IsSetter ? method.Name.ToLowerInvariant() : method.Name;

    // Runs the methods of this name, now or once there are objects that have them.
    private void NameMethod(string name)
    {
        if (!namedMethods.Add(name)) return;
        foreach (var method in methodsByName[name])
            if (Has(method.DeclaringType)) Run(method);
    }

    private void Open(string path)
    {
        if (!templates.TryGetValue(path, out var text)) return;
        FollowOnce(path, () =>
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

    // Matches the names of components in a template: tags, the list in "with", and the "Mask" of "Mask.enabled".
    [GeneratedRegex(@"(?<=<)\w+|(?<=with="")[\w ]+|\b[A-Z]\w+(?=\.\w+=)")]
    private static partial Regex Components();
}
