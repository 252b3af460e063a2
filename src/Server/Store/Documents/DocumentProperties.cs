using System.Reflection;

namespace Yorunami.Server;

/// <summary>
/// What a player's document can hold, by its place there. A store names all that it was ever saved with: a game that lacks one
/// would drop it from each document that it saves, and so must not open the store.
/// </summary>
internal static class DocumentProperties
{
    private const string Root = "document", List = "document-properties.txt";

    /// <summary>Those of this game, as its classes have them.</summary>
    public static Dictionary<string, PropertyInfo> Stored { get; } = new(
    [
        .. In(typeof(Player), Root),
        .. typeof(Player).Assembly.GetTypes().Where(type => type.IsDefined(typeof(StoredAttribute), inherit: false))
            .SelectMany(state => In(state, $"{Root}.{StoredAttribute.KeyOf(state)}")),
    ]);

    /// <summary>With those of earlier games, whose saves still name them.</summary>
    public static HashSet<string> Known { get; } = [.. Stored.Keys, .. Listed().Select(property => property.Name)];

    /// <summary>Each that was ever stored. One that no class has any more also tells what became of it.</summary>
    public static IEnumerable<(string Name, string Fate)> Listed()
    {
        using var lines = new StreamReader(typeof(Player).Assembly.GetManifestResourceStream(List)!);
        while (lines.ReadLine() is { } line) yield return line.Split(": ") is [var name, var fate] ? (name, fate) : (line, "");
    }

    /// <summary>All numbers and texts of a document, each with the property that holds it.</summary>
    public static IEnumerable<(string Property, JsonValue Value)> ValuesOf(JsonNode? document) => ValuesIn(document, Root);

    // Below the states' own keys, one that is no property tells one of several, such as a day's or an item's.
    private static IEnumerable<(string Property, JsonValue Value)> ValuesIn(JsonNode? part, string place) => part switch
    {
        JsonArray list => list.SelectMany(each => ValuesIn(each, place)),
        JsonObject parts => parts.SelectMany(each =>
            ValuesIn(each.Value, $"{place}.{each.Key}" is var inner && (place == Root || Known.Contains(inner)) ? inner : place)),
        JsonValue value => [(place, value)],
        _ => [],
    };

    // The type may be a list, or hold others in another way.
    private static IEnumerable<KeyValuePair<string, PropertyInfo>> In(Type type, string place) =>
        type.Namespace?.StartsWith(nameof(Yorunami), StringComparison.Ordinal) == true
            ? type.GetProperties(BindingFlags.Instance | BindingFlags.Public).Where(property => property.CanWrite)
                .SelectMany(property => In(property.PropertyType, $"{place}.{property.Name}")
                    .Prepend(new($"{place}.{property.Name}", property)))
            : type.GetGenericArguments().Append(type.GetElementType()).OfType<Type>().SelectMany(part => In(part, place));
}
