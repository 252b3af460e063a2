using System.Collections;
using System.Reflection;

namespace Yorunami.Content.Tests;

/// <summary>
/// The client has no static that changes. Several games play in one process, so what changes during a game belongs to its host.
/// </summary>
public sealed class StateLint : ContentLint
{
    private const BindingFlags Statics =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private const BindingFlags Instances = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    [Fact]
    public void TheClientKeepsNothingInStatics() => Report(StateIn(typeof(ClientProgram).Assembly.GetTypes()));

    [Fact]
    public void AStaticThatChangesIsNamed() =>
        Assert.Equal(["Names", "Notes", "Count"], StateIn([typeof(Careless)]).Select(finding => finding.Split('.', ':')[1]));

    private static IEnumerable<string> StateIn(IEnumerable<Type> types) =>
        from type in types
        where !type.FullName!.Contains('<')
        from field in type.GetFields(Statics)
        where !field.IsLiteral && (!field.IsInitOnly || MayChange(field.FieldType))
        let name = field.Name.Split('>')[0].TrimStart('<')
        select $"{type.Name}.{name}: keep it in a PerHost, or declare it as what nobody can change";

    // Whether an object of this type can change after it was made.
    private static bool MayChange(Type type)
    {
        if (IsGrowing(type)) return true;
        if (!type.IsClass || !IsOurs(type)) return false;
        return type.GetFields(Instances).Any(field => !field.IsInitOnly || IsGrowing(field.FieldType));
    }

    // Whether the type is the game's own. The engine's don't count: its shared looks are for all games.
    private static bool IsOurs(Type type) =>
        type.Namespace?.StartsWith(nameof(Yorunami), StringComparison.Ordinal) == true && type.Assembly != typeof(Host).Assembly;

    // Whether the type is a collection to which something can be added, such as a list.
    private static bool IsGrowing(Type type) =>
        type.IsClass && type.IsAssignableTo(typeof(IEnumerable)) && type.Namespace == typeof(List<>).Namespace;

    private sealed class Careless
    {
        public const int Most = 3;
        public static readonly IReadOnlyList<string> Words = ["a"];
        public static readonly List<string> Names = [];
        public static readonly Diary Notes = new();
        public static readonly PerHost<int> Hold = new();
        public static int Count { get; set; }
    }

    private sealed class Diary
    {
        public List<string> Lines { get; } = [];
    }
}
