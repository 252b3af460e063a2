using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Yorunami.Content.Tests;

/// <summary>An assembly as the compiler left it, where constants are filled in and every call names its true target.</summary>
internal sealed class CompiledCode
{
    private static readonly Lazy<CompiledCode> OfClient = new(() => new CompiledCode(typeof(GameView).Assembly.Location));

    public CompiledCode(string file, Func<TypeDefinition, bool>? only = null)
    {
        var module = ModuleDefinition.ReadModule(file, new ReaderParameters { ReadSymbols = true, InMemory = true });
        Types = module.GetTypes().Where(only ?? (_ => true)).ToDictionary(type => type.FullName);
        Methods = [.. Types.Values.SelectMany(type => type.Methods)];
    }

    public static CompiledCode Client => OfClient.Value;

    /// <summary>By their full names, nested and compiler-made ones included.</summary>
    public Dictionary<string, TypeDefinition> Types { get; }

    public List<MethodDefinition> Methods { get; }

    /// <summary>The same for a method's definition and for every call of it.</summary>
    public static string KeyOf(MethodReference method)
    {
        var kinds = method.Parameters.Select(each => each.ParameterType.ContainsGenericParameter ? "T" : each.ParameterType.Name);
        return $"{method.DeclaringType.GetElementType().FullName}.{method.Name}({string.Join(',', kinds)})";
    }

    public static IEnumerable<Instruction> StepsOf(MethodDefinition method) => method.HasBody ? method.Body.Instructions : [];

    /// <summary>"Client/Folder/File.cs(line)" of the statement that a step belongs to.</summary>
    public static string PlaceOf(MethodDefinition method, Instruction step)
    {
        var points = method.DebugInformation.SequencePoints.Where(point => !point.IsHidden).ToList();
        if ((points.FindLast(point => point.Offset <= step.Offset) ?? points.FirstOrDefault()) is not { } place)
            return method.DeclaringType.Name;
        return $"{place.Document.Url.Replace('\\', '/').Split("/src/")[^1]}({place.StartLine})";
    }

    /// <summary>None for a type of another assembly.</summary>
    public TypeDefinition? Own(TypeReference? type) => Types.GetValueOrDefault(type?.GetElementType().FullName ?? "");

    public IEnumerable<TypeDefinition> AncestorsOf(TypeDefinition type) =>
        type.Interfaces.Select(each => each.InterfaceType).Prepend(type.BaseType).Select(Own).OfType<TypeDefinition>()
            .SelectMany(parent => AncestorsOf(parent).Prepend(parent));
}
