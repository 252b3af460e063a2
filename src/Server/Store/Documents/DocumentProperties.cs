using System.Reflection;

namespace Yorunami.Server;

/// <summary>
/// What a player's document can hold, by its place there. A store names all that it was ever saved with: a game that lacks one
/// would drop it from each document that it saves, and so must not open the store.
/// </summary>
internal static class DocumentProperties
{
    private const string List = "document-properties.txt";

    /// <summary>Those of this game, as its classes have them.</summary>
    public static List<string> Stored { get; } =
    [
        .. In(typeof(Player), "document"),
        .. typeof(Player).Assembly.GetTypes().Where(type => type.IsDefined(typeof(StoredAttribute), inherit: false))
            .SelectMany(state => In(state, $"document.{StoredAttribute.KeyOf(state)}")),
    ];

    /// <summary>With those of earlier games, whose saves still name them.</summary>
    public static HashSet<string> Known { get; } = [.. Stored, .. Listed().Select(property => property.Name)];

    /// <summary>Each that was ever stored. One that no class has any more also tells what became of it.</summary>
    public static IEnumerable<(string Name, string Fate)> Listed()
    {
        using var lines = new StreamReader(typeof(Player).Assembly.GetManifestResourceStream(List)!);
        while (lines.ReadLine() is { } line) yield return line.Split(": ") is [var name, var fate] ? (name, fate) : (line, "");
    }

    // The type may be a list, or hold others in another way.
    private static IEnumerable<string> In(Type type, string place) =>
        type.Namespace?.StartsWith(nameof(Yorunami), StringComparison.Ordinal) == true
            ? type.GetProperties(BindingFlags.Instance | BindingFlags.Public).Where(property => property.CanWrite)
                .SelectMany(property => In(property.PropertyType, $"{place}.{property.Name}").Prepend($"{place}.{property.Name}"))
            : type.GetGenericArguments().Append(type.GetElementType()).OfType<Type>().SelectMany(part => In(part, place));
}
