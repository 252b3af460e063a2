namespace Yorunami.Server;

/// <summary>All keys of the update block. The client replaces a list as a whole, so each list is written whole.</summary>
internal sealed class Sections
{
    private readonly Dictionary<string, Section> byKey = [];

    public IEnumerable<Section> All => byKey.Values;

    public Section this[string key] => byKey[key];

    public bool Has(string key) => byKey.ContainsKey(key);

    public Section Add(string key, Func<Player, JsonNode?> write)
    {
        byKey.Add(key, new Section(key, write));
        return byKey[key];
    }

    public Section AddList<T>(string key, Func<Player, IEnumerable<T>> items, Func<T, JsonNode?> write) =>
        Add(key, player => items(player).ToJsonArray(write));
}
