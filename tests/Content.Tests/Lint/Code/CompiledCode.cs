using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Yorunami.Content.Tests;

/// <summary>
/// The types and methods of an assembly as they were compiled. There constants are filled in, and every call names its true
/// target.
/// </summary>
internal sealed class CompiledCode
{
    private static readonly Lazy<CompiledCode> OfClient = new(() => new CompiledCode(typeof(GameView).Assembly.Location));

    public CompiledCode(string file, Func<TypeDefinition, bool>? only = null)
    {
        var module = ModuleDefinition.ReadModule(file, new ReaderParameters { ReadSymbols = true, InMemory = true });
        Types = module.GetTypes().Where(only ?? (_ => true)).ToDictionary(type => type.FullName);
        Methods = [.. Types.Values.SelectMany(type => type.Methods)];
    }

    /// <summary>The client's code.</summary>
    public static CompiledCode Client => OfClient.Value;

    /// <summary>All types by their full names. Nested types and those that the compiler has made are among them.</summary>
    public Dictionary<string, TypeDefinition> Types { get; }

    public List<MethodDefinition> Methods { get; }

    /// <summary>A text that stands for a method. It is the same for the method's definition and for every call.</summary>
    public static string KeyOf(MethodReference method)
    {
        var kinds = method.Parameters.Select(each => each.ParameterType.ContainsGenericParameter ? "T" : each.ParameterType.Name);
        return $"{method.DeclaringType.GetElementType().FullName}.{method.Name}({string.Join(',', kinds)})";
    }

    /// <summary>The instructions of a method.</summary>
    public static IEnumerable<Instruction> StepsOf(MethodDefinition method) => method.HasBody ? method.Body.Instructions : [];

    /// <summary>The place of the statement to which an instruction belongs, as "Client/Folder/File.cs(line)".</summary>
    public static string PlaceOf(MethodDefinition method, Instruction step)
    {
        var points = method.DebugInformation.SequencePoints.Where(point => !point.IsHidden).ToList();
        var place = points.FindLast(point => point.Offset <= step.Offset) ?? points.FirstOrDefault();
        if (place is null) return method.DeclaringType.Name;
        return $"{place.Document.Url.Replace('\\', '/').Split("/src/")[^1]}({place.StartLine})";
    }

    /// <summary>The definition of a type that is used somewhere, or null if the type belongs to another assembly.</summary>
    public TypeDefinition? Own(TypeReference? type) => Types.GetValueOrDefault(type?.GetElementType().FullName ?? "");

    /// <summary>The classes and interfaces from which a type inherits, as far as they belong to this assembly.</summary>
    public IEnumerable<TypeDefinition> AncestorsOf(TypeDefinition type) =>
        type.Interfaces.Select(each => each.InterfaceType).Prepend(type.BaseType).Select(Own).OfType<TypeDefinition>()
            .SelectMany(parent => AncestorsOf(parent).Prepend(parent));
}
