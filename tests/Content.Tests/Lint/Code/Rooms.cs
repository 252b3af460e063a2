using System.Text.RegularExpressions;
using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>
/// Tells which classes of the client name which others. They all share one namespace, so their source files say to which room
/// each belongs.
/// </summary>
internal sealed partial class Rooms(CompiledCode code, IReadOnlyDictionary<string, string> fileOfClass)
{
    /// <summary>The classes in these sources, each with its file.</summary>
    public static Dictionary<string, string> ClassesIn(IEnumerable<(string File, string Text)> sources) =>
        sources.OrderBy(source => source.File.Length)
            .SelectMany(source => Declaration().Matches(source.Text).Select(match => (Name: match.Groups[1].Value, source.File)))
            .DistinctBy(found => found.Name).ToDictionary();

    public IEnumerable<Acquaintance> Acquaintances() => (
        from type in code.Types.Values
        let user = NameOf(type)
        where fileOfClass.ContainsKey(user)
        from mention in MentionsIn(type)
        let known = code.Own(mention) is { } own ? NameOf(own) : user
        where known != user && fileOfClass.ContainsKey(known)
        select new Acquaintance(user, fileOfClass[user], known, fileOfClass[known])).Distinct();

    // The name of a class. A nested class, or one that the compiler has made, counts as the class around it.
    private static string NameOf(TypeDefinition type) => type.IsNested ? NameOf(type.DeclaringType) : type.Name.Split('`')[0];

    // All types that a class names, in its declaration, its members and its code.
    private static IEnumerable<TypeReference> MentionsIn(TypeDefinition type)
    {
        IEnumerable<object?> mentions =
        [
            type.BaseType,
            .. type.Interfaces.Select(each => each.InterfaceType),
            .. type.Fields,
            .. type.Methods,
            .. type.Methods.SelectMany(CompiledCode.StepsOf).Select(step => step.Operand),
        ];
        return mentions.SelectMany(TypesIn);
    }

    private static IEnumerable<TypeReference> TypesIn(object? mention) => mention switch
    {
        GenericInstanceType generic => generic.GenericArguments.Append(generic.ElementType).SelectMany(TypesIn),
        TypeSpecification array => TypesIn(array.ElementType),
        TypeReference type => [type],
        FieldDefinition field => [field.DeclaringType, .. TypesIn(field.FieldType)],
        FieldReference field => TypesIn(field.DeclaringType),
        GenericInstanceMethod generic => generic.GenericArguments.SelectMany(TypesIn).Concat(TypesIn(generic.ElementMethod)),
        MethodReference method => method.Parameters.Select(each => each.ParameterType)
            .Append(method.ReturnType).Append(method.DeclaringType).SelectMany(TypesIn),
        _ => [],
    };

    [GeneratedRegex(@"(?m)^(?:public|internal)[\w ]*? (?:class|record(?: struct)?|struct|enum|interface) (\w+)")]
    private static partial Regex Declaration();
}
