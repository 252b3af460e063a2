using System.Reflection;

namespace Yorunami.Server;

/// <summary>
/// The properties that a player's document can have, named by their places in it, such as "document.Units.Level". The game
/// comes with a list of all properties that any version has stored. Each store has a list of those with which it was ever saved.
/// A game that doesn't know one of them must not open the store, because it would drop that property from every document that it
/// saves.
/// </summary>
internal static class DocumentProperties
{
    private const string Root = "document", ListFile = "document-properties.txt";

    /// <summary>The properties that this version stores.</summary>
    public static Dictionary<string, PropertyInfo> Current { get; } = new(
    [
        .. PropertiesOf(typeof(Player), Root),
        .. typeof(Player).Assembly.GetTypes().Where(type => type.IsDefined(typeof(StoredAttribute), inherit: false))
            .SelectMany(state => PropertiesOf(state, $"{Root}.{StoredAttribute.KeyOf(state)}")),
    ]);

    /// <summary>The names of all properties that this game or an earlier one has stored.</summary>
    public static HashSet<string> Known { get; } = [.. Current.Keys, .. EverStored().Select(property => property.Name)];

    /// <summary>
    /// Reads the list that comes with the game. A property that no class has any more comes with its fate, a text that tells what
    /// has become of its values. For all other properties, the fate is empty.
    /// </summary>
    public static IEnumerable<(string Name, string Fate)> EverStored()
    {
        using var lines = new StreamReader(typeof(Player).Assembly.GetManifestResourceStream(ListFile)!);
        while (lines.ReadLine() is { } line)
        {
            var parts = line.Split(": ");
            yield return parts is [var name, var fate] ? (name, fate) : (line, "");
        }
    }

    public static IEnumerable<(string Property, JsonValue Value)> ValuesOf(JsonNode? document) => ValuesIn(document, Root);

    private static IEnumerable<(string Property, JsonValue Value)> ValuesIn(JsonNode? part, string place) => part switch
    {
        JsonArray list => list.SelectMany(each => ValuesIn(each, place)),
        JsonObject parts => parts.SelectMany(each => ValuesIn(each.Value, PlaceOf(each.Key, place))),
        JsonValue value => [(place, value)],
        _ => [],
    };

    private static string PlaceOf(string key, string parent)
    {
        var place = $"{parent}.{key}";

        // Each key of the document itself names a property or a feature's state.
        if (parent == Root) return place;

        // Further inside, a key that is no property names an entry of a dictionary, such as a day or an item. The entry belongs
        // to the dictionary's property.
        return Known.Contains(place) ? place : parent;
    }

    private static IEnumerable<KeyValuePair<string, PropertyInfo>> PropertiesOf(Type type, string place)
    {
        var isOfTheGame = type.Namespace?.StartsWith(nameof(Yorunami), StringComparison.Ordinal) == true;
        if (!isOfTheGame)
        {
            // A list, an array or a dictionary has no stored properties itself, but its elements may have some.
            var elements = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
            return elements.SelectMany(element => PropertiesOf(element, place));
        }

        return type.GetProperties(BindingFlags.Instance | BindingFlags.Public).Where(property => property.CanWrite)
            .SelectMany(property =>
            {
                var name = $"{place}.{property.Name}";
                return PropertiesOf(property.PropertyType, name).Prepend(new(name, property));
            });
    }
}
