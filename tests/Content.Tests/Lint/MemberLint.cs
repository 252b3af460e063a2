using System.Runtime.CompilerServices;
using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>Whatever a class of the client offers is used by the game, or stands in a list with the reason.</summary>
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

    /// <param name="list">"Class: Member Member # why"</param>
    internal static IEnumerable<string> Findings(CompiledCode code, Reach reach, IEnumerable<string> list)
    {
        var unused = code.Types.Values.Where(IsWritten).SelectMany(MembersOf).Where(member => !IsReached(member)).ToList();
        var listed = list.SelectMany(NamesIn).ToHashSet();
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

    private static IEnumerable<string> NamesIn(string line) =>
        line.Split('#')[0].Split([':', ' '], StringSplitOptions.RemoveEmptyEntries) is [var type, .. var members]
            ? members.Select(member => $"{type}.{member}")
            : [];

    /// <summary>Compiler-made classes, delegates and attributes aside.</summary>
    private static bool IsWritten(TypeDefinition type) =>
        !type.FullName.Contains('<') && type.BaseType?.Name is not (nameof(MulticastDelegate) or nameof(Attribute));

    /// <summary>What is inherited, made by the compiler or called by a sign of its own counts as used.</summary>
    private static IEnumerable<Member> MembersOf(TypeDefinition type) =>
        from member in (IEnumerable<Member>)
        [
            .. type.Properties.Select(property => new Member(property, property.GetMethod, property.SetMethod)),
            .. type.Methods.Where(method => !method.IsSpecialName && !IsMade(method)).Select(method => new Member(method, method)),
        ]
        where !member.Code.Exists(method => method.HasOverrides || method is { IsVirtual: true, IsNewSlot: false })
        select member;

    private static bool IsMade(MethodDefinition method) => method.Name.Contains('<')
        || method.CustomAttributes.Any(attribute => attribute.AttributeType.Name == nameof(CompilerGeneratedAttribute));

    private static bool IsMarked(TypeDefinition type) => (type.IsNested && IsMarked(type.DeclaringType))
        || type.CustomAttributes.Any(mark => mark.AttributeType.Name is nameof(UnusedAttribute) or nameof(NoWayInAttribute));

    private sealed class Member(IMemberDefinition member, params MethodDefinition?[] code)
    {
        public string Name { get; } = $"{member.DeclaringType.Name.Split('`')[0]}.{member.Name}";
        public List<MethodDefinition> Code { get; } = [.. code.OfType<MethodDefinition>()];
    }
}
