namespace Yorunami.Server.Tests;

public sealed class DocumentLint
{
    /// <summary>Each property that a player's document can hold, with the version that brought it.</summary>
    private static readonly string List = Path.Combine(AppContext.BaseDirectory, "Store", "document-properties.txt");

    [Fact]
    public void A_property_that_older_games_would_drop_comes_with_a_new_version()
    {
        var lines = File.ReadLines(List).Select(line => line.Split(' '));
        var listed = lines.ToDictionary(line => line[0], line => int.Parse(line[1]));
        var stored = typeof(Player).Assembly.GetTypes()
            .Where(type => type == typeof(Player) || type.IsDefined(typeof(StoredAttribute), inherit: false))
            .SelectMany(PropertiesOf).Distinct().Order(StringComparer.Ordinal).ToList();

        var missing = stored.FindAll(property => !listed.ContainsKey(property));
        Assert.True(missing is [],
            $"Raise {nameof(PlayerDocument.Version)} in src/Server/Store/Documents/{nameof(PlayerDocument)}.cs by one, "
            + "and add to tests/Server.Tests/Store/document-properties.txt:\n"
            + string.Join('\n', missing.Select(property => $"{property} {PlayerDocument.Version + 1}")));
        Assert.Equal(PlayerDocument.Version, listed.Values.Max());
    }

    // With those of the types that it holds.
    private static IEnumerable<string> PropertiesOf(Type document)
    {
        HashSet<Type> seen = [];
        Queue<Type> open = new([document]);
        while (open.TryDequeue(out var type))
        {
            if (!seen.Add(type)) continue;
            foreach (var part in type.GetGenericArguments().Append(type.GetElementType()).OfType<Type>()) open.Enqueue(part);
            if (type.Assembly != typeof(Player).Assembly) continue;
            foreach (var property in type.GetProperties().Where(property => property.CanWrite))
            {
                yield return $"{type.Name}.{property.Name}";
                open.Enqueue(property.PropertyType);
            }
        }
    }
}
