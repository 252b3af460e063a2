using System.Runtime.CompilerServices;
using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>Every method and property of the client is used by the game, or stands in a list that says why not.</summary>
public sealed class MemberLint : ContentLint
{
    private const string ListFile = "unused.txt";

    [Fact]
    public void EveryMemberIsUsedOrListed()
    {
        var code = CompiledCode.Client;
        var reach = WayInLint.ReachOfTheGame();

        // The program also opens the developers' tools and seats townspeople.
        var named = Matches(Content.Files("../Game/", "*.cs"), @"\b([A-Z]\w+)").Select(word => word.Value).ToHashSet();
        reach.From(
            from method in code.Methods
            where named.Contains(method.DeclaringType.Name) && named.Contains(method.Name.Replace("get_", ""))
            select method);
        code.Types.Values.Where(IsMarked).ToList().ForEach(reach.FromAllOf);

        Report(Findings(code, reach, File.ReadLines(Path.Combine(Folders.Artifacts, "../src/Client", ListFile))));
    }

    /// <param name="list">The lines of the list: "Class: Member Member # why".</param>
    internal static IEnumerable<string> Findings(CompiledCode code, Reach reach, IEnumerable<string> list)
    {
        var unused = code.Types.Values.Where(IsWritten).SelectMany(MembersOf).Where(member => !IsReached(member)).ToList();
        var listed = list.SelectMany(NamesIn).ToHashSet();

        // What only a listed member uses needs no line of its own.
        reach.From(unused.Where(member => listed.Contains(member.Name)).SelectMany(member => member.Code));
        return
        [
            .. from name in listed.Except(unused.Select(member => member.Name))
               select $"Client/{ListFile}: {name} is used now, or gone: strike it",
            .. from member in unused
               where !IsReached(member)
               select $"{member.Name}: nothing in the game uses it: remove it or, if its name is given (README, Names), "
                   + $"list it in src/Client/{ListFile}",
        ];

        bool IsReached(Member member) => member.Code.Exists(reach.Has);
    }

    // The members that a line of the list names, each as "Class.Member".
    private static IEnumerable<string> NamesIn(string line)
    {
        var words = line.Split('#')[0].Split([':', ' '], StringSplitOptions.RemoveEmptyEntries);
        return words.Skip(1).Select(member => $"{words[0]}.{member}");
    }

    // Whether somebody has written the class, and the compiler has not made it. Delegates and attributes don't count.
    private static bool IsWritten(TypeDefinition type) =>
        !type.FullName.Contains('<') && type.BaseType?.Name is not (nameof(MulticastDelegate) or nameof(Attribute));

    // The properties and methods that must be used. Operators, what the compiler has made and what overrides an inherited member
    // are left out.
    private static IEnumerable<Member> MembersOf(TypeDefinition type)
    {
        var properties = type.Properties.Select(property => new Member(property, property.GetMethod, property.SetMethod));
        var methods = type.Methods.Where(method => !method.IsSpecialName && !IsMade(method))
            .Select(method => new Member(method, method));
        return properties.Concat(methods).Where(member => !member.Code.Exists(IsOverride));
    }

    private static bool IsOverride(MethodDefinition method) =>
        method.HasOverrides || method is { IsVirtual: true, IsNewSlot: false };

    // Whether the compiler has made the method.
    private static bool IsMade(MethodDefinition method) => method.Name.Contains('<')
        || method.CustomAttributes.Any(attribute => attribute.AttributeType.Name == nameof(CompilerGeneratedAttribute));

    // Whether the class, or the one around it, says itself that nothing uses it or that no way leads there.
    private static bool IsMarked(TypeDefinition type) => (type.IsNested && IsMarked(type.DeclaringType))
        || type.CustomAttributes.Any(mark => mark.AttributeType.Name is nameof(UnusedAttribute) or nameof(NoWayInAttribute));

    // A method or a property, with the methods in which its code lies.
    private sealed class Member(IMemberDefinition member, params MethodDefinition?[] code)
    {
        public string Name { get; } = $"{member.DeclaringType.Name.Split('`')[0]}.{member.Name}";
        public List<MethodDefinition> Code { get; } = [.. code.OfType<MethodDefinition>()];
    }
}
